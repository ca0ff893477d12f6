#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Core/Observable.h"
#include "Features/MapEditor/Rules/Fwd.h"

namespace Nimb::Game {

// The scene of a play map that its author sees and changes. The editor shows one at a time, at first always the first.
class PlaySceneEditedModel : public Object {
public:
    explicit PlaySceneEditedModel(PlayMapEdited& playMap);

    const ObservableValue<std::shared_ptr<PlaySceneEdited>>& CurrentScene() const { return _currentScene; }
    ObservableValue<std::shared_ptr<PlaySceneEdited>>& CurrentScene() { return _currentScene; }
    // -1 after the scene has been deleted, until another one is selected.
    int CurrentSceneIndex() const;
    int Count() const;
    PlaySceneEdited& operator[](int index) const;

    void AddEmptyScene();
    void SelectScene(int index);
    // Tells everybody even when the scene is the same, since its content may have been replaced.
    void ForceRefreshScene(int index);

private:
    const std::shared_ptr<PlaySceneEdited>& At(int index) const;

    ObservableValue<std::shared_ptr<PlaySceneEdited>> _currentScene;
    PlayMapEdited& _playMap;
};

}
