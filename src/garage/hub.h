// What the screens of the garage share.
#pragma once
namespace tavrelo {

void save_progress();  // and says so

}  // namespace tavrelo
