#pragma once

#include "Engine/Entities/SystemGroup.h"
#include "World/Buildings/Fwd.h"
#include "World/Core/Components/PlacedPipos.h"

namespace Nimb::Game {

class PlacedPipoRepo;
struct PlacedPipoEventBus;

// Gives the places where anybody may stand to those who work in the building. Only the player's own village is known
// well enough for that.
class AnonymousPipoFillSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<SimulationSystemGroup>;
    AnonymousPipoFillSystem(PlacedPipoRepo& repo, PlacedPipoEventBus& events) : _repo(repo), _events(events) {}

    void OnCreate() override;
    void OnUpdate() override;

private:
    struct Filling {
        Entity Place;
        PlacedPipoComponent Pipo;
        FilledAnonymousSystemComponent Note;
    };

    void ForgetDestroyed();
    std::vector<Filling> ChoosePipos();
    void Fill(const Filling& filling);

    PlacedPipoRepo& _repo;
    PlacedPipoEventBus& _events;
    EntityQuery _anonymous, _destroyed;
};

}
