#pragma once

#include "Base/Scenes/IGameSceneLoader.h"
#include "Engine/Injection/TypeKey.h"
#include "Framework/System/Scenes/SceneLoader.h"

namespace Nimb::Framework {

// Changes between the three scenes of the game: "Splash", "Title" and "Main".
class GameSceneLoader : public Object, public IGameSceneLoader {
public:
    using Interfaces = Types<IGameSceneLoader>;

    bool IsLoading() const { return _isLoading; }
    void StartSplash();
    void LoadTitle();
    // The bindings are what the title hands over. A scene that cannot be made leads back to the title, which then asks
    // the player what to do.
    Task<> LoadMainAsync(Install extraBindings, SceneTransition transition);
    // Begins anew with the splash. The services of the process stay.
    void RestartApp() override;

    // Whether the last scene could not be made. Tells it once.
    bool TakeFailure() { return std::exchange(_hasFailed, false); }

private:
    Task<> LoadAsync(std::string name);

    bool _isLoading = false;
    bool _hasFailed = false;
};

}
