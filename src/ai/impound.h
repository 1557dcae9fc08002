// The yard where the police keep a car until the player pays for it.
#pragma once
namespace tavrelo {

void PatioNovoDia();  // each car that is there has been there one day longer

}  // namespace tavrelo
