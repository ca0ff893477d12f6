/*
 * Passes the light of the moment to two kinds of receivers: renderers that take a lighting value
 * themselves, and scene objects whose materials are swapped for lit copies.
 * DayNightModelApplyTargetSceneObjectRegister picks the applier for each object and forwards the
 * model to both. DayNightAutoRegister feeds it the children of its own transform and takes them
 * out again when it is destroyed.
 */
#include "World/DayNight/Light/CustomLightApplier.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "World/DayNight/Light/MaterialApplier.h"
#include "World/DayNight/Model/DayNightModel.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<DayNightModelCustomLightApplier> registeredDayNightModelCustomLightApplier;
const RegisterComponent<DayNightModelApplyTargetSceneObjectRegister> registeredDayNightModelApplyTargets;
const RegisterComponent<DayNightAutoRegister> registeredDayNightAutoRegister;
constexpr DebugLogger customLightApplierLogger{"DayNightModelCustomLightApplier"};

}

// TryRegister does the work; a renderer that is already in the list is not lit again here.
void DayNightModelCustomLightApplier::Register(ICustomLightRenderer& renderer) {
    if (TryRegister(renderer)) return;
    customLightApplierLogger.Error("이미 등록된 CustomLightRenderer 를 다시 등록하려했습니다.");
}

bool DayNightModelCustomLightApplier::TryRegister(ICustomLightRenderer& renderer) {
    // Handles of destroyed renderers are dropped here, so the list does not fill up with those
    // that were not unregistered.
    std::erase(_containers, nullptr);
    if (std::ranges::find(_containers, &renderer, &Handle<ICustomLightRenderer>::Get) != _containers.end())
        return false;
    _containers.emplace_back(renderer);
    // A newcomer need not wait for the next Apply. Before the first one this is the default
    // lighting.
    renderer.ApplyLighting(_latestLighting);
    return true;
}

void DayNightModelCustomLightApplier::Unregister(ICustomLightRenderer& renderer) { std::erase(_containers, &renderer); }

void DayNightModelCustomLightApplier::RegisterSceneObjectRecursive(const SceneObject& object) {
    // Inactive renderers are included, so that they already have the right light when they are
    // switched on.
    for (auto* renderer : object.GetComponentsInChildren<ICustomLightRenderer>(Inactive::Included)) Register(*renderer);
}

void DayNightModelCustomLightApplier::UnregisterSceneObjectRecursive(const SceneObject& object) {
    for (auto* renderer : object.GetComponentsInChildren<ICustomLightRenderer>(Inactive::Included)) {
        Unregister(*renderer);
    }
}

void DayNightModelCustomLightApplier::Apply(const DayNightModel& model) {
    // Stored before the loop, so a renderer registered during it gets the new light from
    // TryRegister, although the copied list lacks it.
    _latestLighting = model.ToCustomLighting();
    // A copy, since a renderer may register others.
    for (const auto& renderer : std::vector(_containers)) {
        // A renderer may have been destroyed since it was registered, even by one that came
        // earlier in this loop.
        if (renderer) renderer->ApplyLighting(_latestLighting);
    }
}

void DayNightModelApplyTargetSceneObjectRegister::OnStart() {
    for (const Handle<SceneObject>& object : _updatedList) {
        if (object) Register(*object);
    }
}

void DayNightModelApplyTargetSceneObjectRegister::Register(SceneObject& object) {
    // The object alone is asked, not its children. If it has a custom light renderer, those below
    // it are registered too; otherwise the whole object goes to the material applier.
    if (object.GetComponent<ICustomLightRenderer>()) {
        _customLightApplier->RegisterSceneObjectRecursive(object);
    } else {
        _materialApplier->RegisterSceneObject(object);
    }
}

void DayNightModelApplyTargetSceneObjectRegister::Unregister(SceneObject& object) {
    // Has to give the same answer as in Register, so an object must not gain or lose its custom
    // light renderer while it is registered.
    if (object.GetComponent<ICustomLightRenderer>()) {
        _customLightApplier->UnregisterSceneObjectRecursive(object);
    } else {
        _materialApplier->UnregisterSceneObject(object);
    }
}

void DayNightModelApplyTargetSceneObjectRegister::Apply(const DayNightModel& model) {
    _materialApplier->Apply(model);
    _customLightApplier->Apply(model);
}

void DayNightModelApplyTargetSceneObjectRegister::Describe(
    ComponentRecord<DayNightModelApplyTargetSceneObjectRegister>& record) {
    using Self = DayNightModelApplyTargetSceneObjectRegister;
    record.Fields<&Self::_updatedList, &Self::_materialApplier, &Self::_customLightApplier>();
}

void DayNightAutoRegister::OnTransformChildrenChanged() {
    // Destroyed children leave the list first, so that only living ones are compared below.
    std::erase(_childrenRegistered, nullptr);
    for (int i = 0; i < GetTransform().ChildCount(); ++i) {
        Transform& child = GetTransform().GetChild(i);
        // The callback does not tell which child is new, so they are all gone through. Registering
        // a known one again would raise the reference counts of its materials a second time.
        if (std::ranges::find(_childrenRegistered, &child, &Handle<Transform>::Get) != _childrenRegistered.end()) {
            continue;
        }
        _dayNightRegister->Register(child.Owner());
        _childrenRegistered.emplace_back(child);
    }
}

void DayNightAutoRegister::OnDestroy() {
    for (const Handle<Transform>& child : std::exchange(_childrenRegistered, {})) {
        // When a scene is torn down, the child or the register may be gone before this object.
        if (child && _dayNightRegister) _dayNightRegister->Unregister(child->Owner());
    }
}

void DayNightAutoRegister::Describe(ComponentRecord<DayNightAutoRegister>& record) {
    record.Fields<&DayNightAutoRegister::_dayNightRegister>();
}

}
