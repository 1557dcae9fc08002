#include "garage/encomenda.h"

namespace tavrelo {

void encomenda::created() { picture = "spr_encomenda"; }

}  // namespace tavrelo
