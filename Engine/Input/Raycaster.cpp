#include "Engine/Input/Raycaster.h"

#include <algorithm>

namespace Nimb::Engine {

namespace {

std::vector<Raycaster*>& Enabled() {
    static std::vector<Raycaster*> raycasters;
    return raycasters;
}

}

void Raycaster::OnEnable() { Enabled().push_back(this); }
void Raycaster::OnDisable() { std::erase(Enabled(), this); }
const std::vector<Raycaster*>& Raycaster::All() { return Enabled(); }

}
