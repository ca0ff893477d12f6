/*
 * Declares a provider of ways to villagers who have something to tell, for play events about
 * talking to people in the street. It keeps no talker of its own but asks the village's pins anew
 * each time.
 */
#pragma once

#include <optional>

#include "Base/Geometry/Ground.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/PipoControl/Fwd.h"
#include "Game/Openers/Ways.h"

namespace Nimb::Game {

class CameraArmTweenerProvider;
class MyVillageDecoratorCollection;

// To somebody in the streets who has something to tell.
class ResidentWays : public Object, public IWayProvider {
public:
    using Interfaces = Types<IWayProvider>;

    ResidentWays(const Named<MyVillageDecoratorCollection, "MyVillagePin">& villagePins,
                 const CameraArmTweenerProvider& camera)
        : _villagePins(villagePins), _camera(camera) {}

    std::vector<Way> GetWays() override;

private:
    std::optional<XZ> FindTalker() const;
    Task<> LookAtTalkerAsync() const;

    const Named<MyVillageDecoratorCollection, "MyVillagePin"> _villagePins;
    // Held by reference, and used by the callbacks in GetWays as well, so it must outlive both.
    const CameraArmTweenerProvider& _camera;
};

}
