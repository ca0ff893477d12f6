#pragma once

namespace Nimb::Base {

struct IGameSceneLoader {
    virtual ~IGameSceneLoader() = default;
    // Whoever calls it is at the end of its way.
    virtual void RestartApp() = 0;
};

}
