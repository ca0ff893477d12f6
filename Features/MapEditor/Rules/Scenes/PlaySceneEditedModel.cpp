/*
 * Keeps one scene of a play map selected, holding it by shared pointer rather than by number. The
 * number is looked up in the map at each request, so it follows a scene that shifts in the list
 * and becomes -1 once the scene is erased. Selecting goes through At, which throws on a bad index
 * before the observable is touched.
 */
#include "Features/MapEditor/Rules/Scenes/PlaySceneEditedModel.h"

#include "Engine/Core/Errors.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"

namespace Nimb::Game {

PlaySceneEditedModel::PlaySceneEditedModel(PlayMapEdited& playMap) : _playMap(playMap) {
    // The constructor takes front() next, which needs at least one scene.
    if (_playMap.Scenes.empty()) AddEmptyScene();
    _currentScene.Set(_playMap.Scenes.front());
}

int PlaySceneEditedModel::CurrentSceneIndex() const {
    const auto found = std::ranges::find(_playMap.Scenes, _currentScene.Get());
    return found == _playMap.Scenes.end() ? -1 : static_cast<int>(found - _playMap.Scenes.begin());
}

int PlaySceneEditedModel::Count() const { return static_cast<int>(_playMap.Scenes.size()); }

PlaySceneEdited& PlaySceneEditedModel::operator[](int index) const { return *At(index); }

const std::shared_ptr<PlaySceneEdited>& PlaySceneEditedModel::At(int index) const {
    if (index < 0 || index >= Count()) throw ArgumentOutOfRangeException("The map has no such scene.");
    return _playMap.Scenes[static_cast<std::size_t>(index)];
}

void PlaySceneEditedModel::AddEmptyScene() { _playMap.Scenes.push_back(std::make_shared<PlaySceneEdited>()); }
void PlaySceneEditedModel::SelectScene(int index) { _currentScene.Set(At(index)); }
void PlaySceneEditedModel::ForceRefreshScene(int index) { _currentScene.SetAndNotify(At(index)); }

}
