/*
 * Builds the scenes of a play map and replaces one with another while the room runs. InitPlayMap
 * hands the map to the storage and has to come first, since everything later looks scenes up
 * there. A request passes SetPlayRuleAsync, which notes the wanted scene and starts
 * ChangeSceneAsync unless a change is already under way. That change clears the current scene over
 * as many frames as it takes, then creates the props of the new one and attaches its rules.
 */
#include "Features/MultiPlay/Room/Things/PlayMapCreatorService.h"

#include <fstream>

#include "Base/Collections/Lists.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/Json.h"
#include "Engine/Tasks/Await.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceStorage.h"
#include "Features/MultiPlay/Room/Things/SceneRuntimeModel.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Features/PipoControl/Things/PlayRoom.h"

namespace Nimb::Game {

void PlayMapCreatorService::InitPlayMap(const PipoControlModeInputModel& input) {
    _playMapStockInstanceStorage.Init(_coordTranslator, *input.VillageRecord, *input.PlayMapPacked);
}

// The first scene takes the same way as later ones and so also counts for the rate limiter.
void PlayMapCreatorService::StartPlayMap() { SetPlayRuleAsync(0); }

Task<bool> PlayMapCreatorService::SetPlayRuleAsync(int sceneIndex) {
    if (!_sceneRateLimiter.TryInvoke(_room.Time())) co_return false;
    // Called only for its exception: an index that the map does not have must fail before it gets
    // into _nextScene, where a running change would pick it up.
    _playMapStockInstanceStorage.GetSceneRuntimeModel(sceneIndex);
    _nextScene = sceneIndex;
    // If scene 1 was asked for and the old scene is still being cleared when 2 is asked for, only
    // _nextScene changes. Both callers wait for the same _change, scene 2 is built, and both get
    // true.
    if (_change.IsCompleted()) _change = ChangeSceneAsync();
    co_await _change;
    co_return true;
}

Task<> PlayMapCreatorService::ChangeSceneAsync() {
    // All that is gone has to be, before anything new is there. The last rules may have made more meanwhile.
    while (ClearScene()) co_await NextFrame();
    // Only now, because ClearScene finds the old scene through this index. No co_await follows, so
    // the index, props and rules change within one frame.
    _playMapStockInstanceStorage.CurrentSceneIndex = _nextScene;
    const PlayScenePacked& scene = _playMapStockInstanceStorage.PlayMap().Scenes[static_cast<std::size_t>(_nextScene)];
    CreateScene(_nextScene, scene);
    if (_rules) _rules->AttachRule(_nextScene, scene);
}

// Reports what it found on entry, not what is left. With 2 rules and 5 props the first pass
// returns true, and only a later pass that finds nothing returns false and ends the loop in
// ChangeSceneAsync.
bool PlayMapCreatorService::ClearScene() {
    SceneRuntimeModel& scene =
        _playMapStockInstanceStorage.GetSceneRuntimeModel(_playMapStockInstanceStorage.CurrentSceneIndex);
    const int ruleCount = scene.RuleRoot().ChildCount();
    const bool wasThere = ruleCount > 0 || !scene.Instances.empty();
    // Goes over a copy, so that deleting instances cannot disturb the loop.
    for (const auto& [key, instance] : Dictionary(scene.Instances)) {
        _playMapStockInstanceStorage.DeleteStockInstance(scene.SceneIndex, key);
    }
    // From the last to the first, so the remaining indices hold even if a child leaves its parent
    // at once.
    for (int i = ruleCount - 1; i >= 0; --i) Destroy(&scene.RuleRoot().GetChild(i).Owner());
    return wasThere;
}

void PlayMapCreatorService::CreateScene(int sceneIndex, const PlayScenePacked& scene) {
    const SceneRuntimeModel& model = _playMapStockInstanceStorage.GetSceneRuntimeModel(sceneIndex);
    for (const PlayPropInstancePacked& instance : scene.Instances) {
        // Four zeros are no valid rotation, so the default Quaternion takes their place; (0, 0, 0,
        // 1) passes unchanged.
        const bool isTurned = instance.Rotation != Quaternion{0, 0, 0, 0};
        _playMapStockInstanceStorage.CreateStockInstance({.SceneIndex = sceneIndex,
                                                          .InstanceId = instance.InstanceId.GetValue(),
                                                          .FromPosition = {instance.Position},
                                                          .ToPosition = {instance.Position},
                                                          .Rotation = isTurned ? instance.Rotation : Quaternion(),
                                                          .Scale = instance.Scale},
                                                         model.GetStock(instance.StockId),
                                                         PlayRuleConstantRepo(instance.Constants));
    }
}

// Equal start and end positions keep the prop still. Unlike CreateScene it passes no constants and
// takes the rotation as given, so four zeros are not replaced here.
StockInstance& PlayMapCreatorService::CreateStockInstance(int sceneIndex, PlayInstanceKey key, Vector3 position,
                                                          Quaternion rotation, Vector3 scale,
                                                          const PlayPropStockPacked& stock) {
    return _playMapStockInstanceStorage.CreateStockInstance({.SceneIndex = sceneIndex,
                                                             .InstanceId = key.GetValue(),
                                                             .FromPosition = {position},
                                                             .ToPosition = {position},
                                                             .Rotation = rotation,
                                                             .Scale = scale},
                                                            stock);
}

PlayMapPacked PlayMapCreatorService::LoadPlayMapPackedFromFile(const std::string& filePath) {
    // Append mode creates a missing file and keeps the content of an existing one. Reading then
    // has to be set to the start explicitly.
    std::fstream file(filePath, std::ios::in | std::ios::app);
    const std::string text(std::istreambuf_iterator<char>(file.seekg(0)), {});
    // Empty text is no valid JSON and must not reach the reader. A file that cannot be opened also
    // ends up here as an empty map.
    return text.empty() ? PlayMapPacked() : Json::Read<PlayMapPacked>(text);
}

}
