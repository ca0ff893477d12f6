#pragma once

#include "Base/Types/PlayerKeys.h"

namespace Nimb::Server {

// How players start a mode of the game, for the test that starts and leaves all of them. The tests of each feature
// register theirs:
//     const RegisterModeStart tours(GameModeKeys::CityTour, [] { Get<CityTourStarter>().StartAsync(host); });
struct RegisterModeStart {
    using Start = void (*)();
    RegisterModeStart(const Base::GameModeKey& key, Start start);

    // Null where no feature has one yet.
    static Start Find(const Base::GameModeKey& key);
};

}
