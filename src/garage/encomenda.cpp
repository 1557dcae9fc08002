#include "garage/encomenda.h"

#include "garage/garagem.h"
#include "garage/state.h"

namespace tavrelo {

void encomenda::created() { picture = "spr_encomenda"; }
void encomenda::step() { image = hub.garage_selected == garagem::parcel; }

}  // namespace tavrelo
