/*
 * Keeps the objects on screen in step with the instance records of the current scene. A change of
 * scene hides all objects and shows one for each record of the new scene. Creating and destroying
 * change the scene's records as well as the shown objects, and then fire
 * AfterUpdateInstanceSignal. Objects are borrowed from a pool and go back to it, so a pointer to
 * one is good only while it is listed in _instances.
 */
#include "Features/MapEditor/Editing/Things/PlayMapInstanceCollection.h"

#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/Templates.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorRootProvider.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceEdited.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/Scenes/PlaySceneEditedModel.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/System/IAlert.h"

namespace Nimb::Game {

namespace {

PlayMapInstanceEdited& MakeThing(Container& container, Transform* parent) {
    SceneObject& object = SceneObject::Create("Thing", parent);
    return InstantiateComponent2<PlayMapInstanceEdited>(container, object);
}

}

PlayMapInstanceCollection::PlayMapInstanceCollection(Container& container, PlaySceneEditedModel& scenes,
                                                     const PlayMapEditorRootProvider& root, SignalBus& signalBus,
                                                     const MultiPlaySettings& settings, Framework::IAlert& alert)
    : _scenes(scenes),
      _root(root),
      _signalBus(signalBus),
      _settings(settings),
      _alert(alert),
      _pool([&container](Transform* parent) -> PlayMapInstanceEdited& { return MakeThing(container, parent); }) {
    _shownScene = scenes.CurrentScene().Subscribe([this](const auto& scene) { ShowScene(*scene); });
}

// Hide takes the object out of _instances, which is what ends the loop. The old objects go back to
// the pool before the new scene borrows any.
void PlayMapInstanceCollection::ShowScene(const PlaySceneEdited& scene) {
    while (!_instances.empty()) Hide(*_instances.back());
    for (const auto& instance : scene.Instances) {
        const IPlayStockEdited* stock = scene.FindStock(instance->StockId);
        // The things before this record are already shown when this throws.
        if (!stock) throw InvalidOperationException("Nothing is known of the stock " + instance->StockId.ToString());
        Show(*stock, instance);
    }
}

PlayMapInstanceEdited* PlayMapInstanceCollection::GetInstanceEdited(PlayInstanceKey instanceId) const {
    const auto found =
        std::ranges::find(_instances, instanceId, [](const auto* shown) { return shown->Instance->InstanceId; });
    return found == _instances.end() ? nullptr : *found;
}

PlayMapInstanceEdited* PlayMapInstanceCollection::CreateInstance(const IPlayStockEdited& stock) {
    PlaySceneEdited& scene = *_scenes.CurrentScene().Get();
    // The limit itself is allowed: with a maximum of 100, the 100th thing is made and the 101st is
    // refused.
    if (std::ssize(scene.Instances) >= _settings.PlayMapRestriction.MaxInstanceCountInScene) {
        _alert.Pop(PlayMapTextKeys::AlertMaxInstanceCountPerScene);
        return nullptr;
    }
    // The scene and the shown object share this one record, so what ApplyTransform writes is at
    // once in the scene.
    const auto instance = std::make_shared<PlayPropInstancePacked>(PlayPropInstancePacked{
        .InstanceId = scene.NextInstanceId(),
        .Name = scene.NextInstanceName(stock.StockId),
        .StockId = stock.StockId,
        .Position = {},
        .Scale = Vector3::One,
        .Rotation = Quaternion::Identity,
        .Constants = {},
    });
    scene.Instances.push_back(instance);
    PlayMapInstanceEdited& shown = Show(stock, instance);
    // Fired last, so that listeners find the new thing both in the scene and in _instances.
    _signalBus.Fire<AfterUpdateInstanceSignal>();
    return &shown;
}

PlayMapInstanceEdited& PlayMapInstanceCollection::Show(const IPlayStockEdited& stock,
                                                       const std::shared_ptr<PlayPropInstancePacked>& instance) {
    PlayMapInstanceEdited& shown = _pool.Borrow(&_root.Root());
    _instances.push_back(&shown);
    shown.LoadContent(stock, instance);
    return shown;
}

void PlayMapInstanceCollection::Hide(PlayMapInstanceEdited& instance) {
    std::erase(_instances, &instance);
    _pool.Return(instance);
}

void PlayMapInstanceCollection::DestroyInstance(PlayMapInstanceEdited& instance) {
    PlaySceneEdited& scene = *_scenes.CurrentScene().Get();
    // The record is found through instance.Instance, which Purge lets go, so this has to come
    // before Hide.
    std::erase(scene.Instances, instance.Instance);
    scene.RestoreConstants();
    Hide(instance);
    _signalBus.Fire<AfterUpdateInstanceSignal>();
}

void PlayMapInstanceCollection::DestroyAllInstances(PlayStockKey stock) {
    PlaySceneEdited& scene = *_scenes.CurrentScene().Get();
    std::erase_if(scene.Instances, [&](const auto& instance) { return instance->StockId == stock; });
    // Goes through a copy, since Hide erases from _instances and would spoil the loop. The records
    // erased from the scene above can still be read here, because each shown object shares its
    // own.
    for (PlayMapInstanceEdited* shown : std::vector(_instances)) {
        if (shown->Instance->StockId == stock) Hide(*shown);
    }
    scene.RestoreConstants();
    _signalBus.Fire<AfterUpdateInstanceSignal>();
}

void PlayMapInstanceCollection::Dispose() {
    // Ends the subscription first, so that no change of scene borrows from a pool that is
    // disposed.
    _shownScene.Dispose();
    _pool.Dispose();
}

}
