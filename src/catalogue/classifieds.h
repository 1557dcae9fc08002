// The used cars on offer at the classifieds site, and the engines that used cars come with.
#pragma once

namespace tavrelo {

// Twelve new ads in the catalogue's state. Closes the ad that is open.
void AtualizarAnuncios();

// An engine for a used car of the model: worn cars often got a common one in the meantime.
int _zev_sortear_motor(int model, double km);

bool MotorEhOriginal(int model, double engine);  // whether used cars of the model usually have that engine

}  // namespace tavrelo
