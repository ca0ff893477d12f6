/*
 * Lights, animates and mirrors a character built of scene objects. Light is written to the
 * materials of a collection, which Init puts in place of the shared ones before the first
 * lighting. The side is expressed by the sign of the horizontal scale, and where the character is
 * seen by the layer of its whole tree.
 */
#include "Features/Dialogues/Characters/NpcPortraitPresenter.h"

#include <cmath>

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/Layers.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger npcPortraitLogger("NpcPortraitPresenter");
const RegisterComponent<NpcPortraitPresenter> registeredNpcPortraitPresenter;

void Mirror(Transform& part, float width) {
    Vector3 scale = part.LocalScale();
    scale.x = width;
    part.SetLocalScale(scale);
}

}

void NpcPortraitPresenter::Init() {
    // Once only, as a second pass would find the replaced materials on the renderers and count
    // those as shared ones.
    if (std::exchange(_initialized, true)) return;
    for (Renderer* renderer : Owner().GetComponentsInChildren<Renderer>(Inactive::Included)) {
        const Material* shared = renderer->SharedMaterial();
        if (shared) renderer->SetSharedMaterial(&_materialCollection.IncreaseRefCount(*shared));
    }
}

void NpcPortraitPresenter::ApplyLighting(const CustomLighting& lighting) {
    Init();
    for (Material* material : _materialCollection.ExposeInstanceMaterials()) lighting.Apply(*material);
}

void NpcPortraitPresenter::PlayAnimation(const std::string& stateName) {
    if (!_animator->HasState(stateName)) {
        return npcPortraitLogger.Error("주어진 애니메이션 상태를 찾을 수 없습니다: " + stateName);
    }
    _animator->Play(stateName, 0);
    // A step of no time applies the new state now, not at the next update.
    _animator->Update(0);
}

void NpcPortraitPresenter::SetPosition(bool isRight) {
    const float side = isRight ? -1 : 1;
    // The root keeps its width, whatever side it had: 0.8 becomes -0.8 at the right, stays so if
    // asked again, and returns to 0.8 at the left. The mirror parts get exactly -1 or 1, so one
    // directly below the root is turned twice and reads the right way round.
    Mirror(GetTransform(), side * std::abs(GetTransform().LocalScale().x));
    for (const Handle<Transform>& part : _mirrorParts) Mirror(*part, side);
    if (_leftOnlyGroup) _leftOnlyGroup->SetActive(!isRight);
    if (_rightOnlyGroup) _rightOnlyGroup->SetActive(isRight);
}

void NpcPortraitPresenter::SetSeen(PortraitSeen seen) {
    // On screen it takes the layer of its parent, so it must have one by then.
    const int layer = seen == PortraitSeen::OnScreen ? GetTransform().Parent()->Owner().Layer : RenderTextureLayer;
    Owner().Visit(Inactive::Included, [layer](SceneObject& part) { part.Layer = layer; });
}

void NpcPortraitPresenter::SetUpdateWhenOffScreen(bool isUpdated) {
    for (const Handle<SkinnedMeshRenderer>& renderer : _skinnedMeshRenderers) renderer->UpdateWhenOffScreen = isUpdated;
}

void NpcPortraitPresenter::Describe(ComponentRecord<NpcPortraitPresenter>& record) {
    using Self = NpcPortraitPresenter;
    record.Fields<&Self::_skinnedMeshRenderers, &Self::_animator, &Self::_mirrorParts, &Self::_leftOnlyGroup,
                  &Self::_rightOnlyGroup>();
}

}
