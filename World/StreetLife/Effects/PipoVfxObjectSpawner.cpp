/*
 * Attaches effects to the points of a skeleton and removes them again, in two separate ways.
 * Effects from animation events become children of the point itself, are noted with the animator
 * state they appeared in, and go when that state is left. Extern effects hang under one common
 * transform, copy the place of their point in each update and go by owner or category. Loads are
 * asynchronous, so the handles to the event and the skeleton are checked after a wait before they
 * are used.
 */
#include "World/StreetLife/Effects/PipoVfxObjectSpawner.h"

#include <fmt/format.h>

#include "Base/Scenes/Particles.h"
#include "Base/Scenes/Tasks.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Animation/AnimationClip.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger pipoVfxLogger{"PipoVfxObjectSpawner"};
const RegisterComponent<PipoVfxObjectSpawner> registeredPipoVfxObjectSpawner;

constexpr std::string_view DestroyAll = "DestroyVfxObjectAll";
constexpr std::string_view DestroyAllAtEnd = "DestroyVfxObjectAll_AnimationEvent";

PipoVfxEvent& Require(PipoVfxEvent* event) {
    if (event) return *event;
    throw MissingObjectException("SpawnVfxObject 애니메이션 이벤트에 PipoVfxEvent 에셋이 지정되어있지 않습니다.");
}

// Stops the emission first and collects the waits before awaiting one, so the systems run out side
// by side: with ends after 1 and 3 seconds the effect goes after about 3, not 4.
Task<> DestroyAfterParticlesAsync(SceneObject& effect) {
    std::vector<Task<>> ends;
    for (ParticleSystem* particles : effect.GetComponentsInChildren<ParticleSystem>(Inactive::Included)) {
        particles->Stop();
        ends.push_back(WaitUntilParticleCount0Async(*particles));
    }
    for (const Task<>& end : ends) co_await end;
    Destroy(&effect);
}

}

void PipoVfxObjectSpawner::OnAwake() {
    const PipoBaseSkeleton& skeleton = *_skeleton;
    // The points searched when effects are removed; a spawn point missing here would keep its
    // effects when the state changes or everything is cleared.
    _possibleSpawnRoots = {skeleton.VfxHandL, skeleton.VfxHandR, skeleton.VfxBreast, skeleton.VfxWaist};
    for (const auto* points :
         {&skeleton.VfxEye, &skeleton.VfxEyebrow, &skeleton.VfxMouth, &skeleton.VfxFaces, &skeleton.VfxRoots}) {
        _possibleSpawnRoots.insert(_possibleSpawnRoots.end(), points->begin(), points->end());
    }
    _whileAlive += _skeleton->OnClear.Subscribe([this] { Clear(); });
}

void PipoVfxObjectSpawner::OnEnable() {
    if (!_animator || !_animator->Controller()) return;
    auto* layer = _animator->GetBehaviour<AnimationLayerBehaviour>();
    if (!layer) {
        return pipoVfxLogger.Error(&Owner(), "AnimationLayerBehaviour 가 현재 애니메이터에 존재하지 않습니다.");
    }
    _whileEnabled += layer->OnStateChanged.Subscribe([this](int stateHash) { HandleOnStateChanged(stateHash); });
    _whileEnabled += layer->OnStateEntered.Subscribe([this](int) { HandleOnStateEntered(); });
}

void PipoVfxObjectSpawner::OnDisable() {
    _whileEnabled.Dispose();
    Clear();
}

void PipoVfxObjectSpawner::OnDestroy() {
    _whileAlive.Dispose();
    // The root for detached effects is no child of this object, so it must be destroyed
    // separately.
    if (_detachedEffectRoot) Destroy(&_detachedEffectRoot->Owner());
}

void PipoVfxObjectSpawner::Clear() {
    // Order matters: removing the effects may move some to the detached root, which is destroyed
    // next, so those do not play to their end here. The handle is emptied so that a later detach
    // creates a new root.
    DestroyVfxObjectAll();
    if (_detachedEffectRoot) Destroy(&_detachedEffectRoot->Owner());
    _detachedEffectRoot = nullptr;
    if (_skeleton) DestroyVfxUnderParent(_skeleton->VfxExtern.Get());
    _spawnedExternVfx.clear();
}

void PipoVfxObjectSpawner::SpawnFromAnimation(PipoVfxEvent* event) { WithExceptionLogger(SpawnVfxObject(event)); }

Task<> PipoVfxObjectSpawner::SpawnVfxObject(PipoVfxEvent* event) {
    const Handle<PipoVfxEvent> life = Require(event);
    for (std::size_t i = 0; life && i < life->DataList.size(); ++i) {
        const auto loading = life->DataList[i].LoadTemplateAsync(*life);
        // Counted before the continuation is added, so a load that is already over cannot lower
        // the count first. The continuation may outlive this object, hence the handle.
        ++_loadCount;
        loading.ContinueWith([spawner = Handle(this)](const auto&) {
            if (spawner) --spawner->_loadCount;
        });
        const SceneObject* original = co_await IfAlive(*this, loading);
        if (!life || !_skeleton) co_return;
        const PipoVfxEvent::EventData& data = life->DataList[i];
        const SceneObject* effect = _skeleton->AttachPart(original, FindSpawnRoot(data));
        // The state is read after the load, so the effect belongs to the one that plays when it
        // appears. Without an animator it is 0.
        const int state = _animator ? _animator->CurrentState().ShortNameHash : 0;
        _spawnedObjectInfos[effect] = {data.DetachVfxOnDestroy, state};
    }
}

Task<> PipoVfxObjectSpawner::WaitForLoadComplete() {
    while (_loadCount > 0) co_await IfAlive(*this, NextFrame());
}

// Hands, breast and waist are single points and ignore the index. The others are lists counted
// from 0: with two eyes, 0 and 1 are found, while 2 or -1 throws.
Transform& PipoVfxObjectSpawner::FindSpawnRoot(const PipoVfxEvent::EventData& data) const {
    const PipoBaseSkeleton& skeleton = *_skeleton;
    const auto at = [&](const std::vector<Handle<Transform>>& points) -> Transform& {
        const auto index = static_cast<std::size_t>(data.VfxIndex);
        if (data.VfxIndex >= 0 && index < points.size()) return *points[index];
        throw IndexOutOfRangeException(fmt::format(
            "[{0}] 피포 스켈레톤의 {1} 갯수({2})보다 더 높은 번호({3})에 오브젝트를 불러오려고 시도했습니다.", Name(),
            EnumName(data.SpawnPosition), points.size(), data.VfxIndex));
    };
    switch (data.SpawnPosition) {
        using enum PipoVfxEvent::VfxSpawnPoint;
        case HandR: return *skeleton.VfxHandR;
        case HandL: return *skeleton.VfxHandL;
        case VfxRoot: return at(skeleton.VfxRoots);
        case Mouth: return at(skeleton.VfxMouth);
        case Eye: return at(skeleton.VfxEye);
        case Eyebrow: return at(skeleton.VfxEyebrow);
        case VfxFace: return at(skeleton.VfxFaces);
        case Breast: return *skeleton.VfxBreast;
        case Waist: return *skeleton.VfxWaist;
    }
    throw ArgumentOutOfRangeException("[" + Name() + "] 비정상적인 Spawn Position이 설정되어 있습니다.");
}

void PipoVfxObjectSpawner::DestroyVfxObject(PipoVfxEvent* event) {
    for (const PipoVfxEvent::EventData& data : Require(event).DataList) {
        // A name is stored by the load, so an empty one means nothing was loaded. Without this
        // check the search below would match each child, as an empty string is found in any name.
        if (data.TemplateName().empty()) continue;
        const Transform& point = FindSpawnRoot(data);
        // From the end, since some move away.
        for (int i = point.ChildCount() - 1; i >= 0; --i) {
            SceneObject& effect = point.GetChild(i).Owner();
            if (effect.Name.find(data.TemplateName()) != std::string::npos) TryDestroy(effect);
        }
    }
}

void PipoVfxObjectSpawner::DestroyVfxObjectAll() {
    for (const auto& point : _possibleSpawnRoots) DestroyVfxUnderParent(point.Get());
}

void PipoVfxObjectSpawner::DestroyAllFromAnimation() {
    if (!_ignoresDestroyAll) DestroyVfxObjectAll();
}

void PipoVfxObjectSpawner::DestroyVfxUnderParent(Transform* point, std::optional<int> stateHash) {
    if (!point) return;
    for (int i = point->ChildCount() - 1; i >= 0; --i) {
        SceneObject& effect = point->GetChild(i).Owner();
        const auto info = _spawnedObjectInfos.find(&effect);
        // Without a state hash everything under the point goes. With one, effects noted for a
        // different state stay, while those without a note go too.
        const bool isOfOther = stateHash && info != _spawnedObjectInfos.end() && info->second.StateHash != *stateHash;
        if (!isOfOther) TryDestroy(effect);
    }
}

void PipoVfxObjectSpawner::TryDestroy(SceneObject& effect) {
    // The note is taken out of the map together with the effect, so its address cannot later match
    // a new object.
    const auto info = _spawnedObjectInfos.extract(&effect);
    if (info && info.mapped().DetachParticlesOnDestroy) return Detach(effect);
    effect.SetActive(false);
    Destroy(&effect);
}

void PipoVfxObjectSpawner::Detach(SceneObject& effect) {
    if (!_detachedEffectRoot) {
        // Created when first needed, beside this object under the same parent, so that the
        // particles no longer follow the movement of the Pipo.
        _detachedEffectRoot = SceneObject::Create("DetachedEffectRoot").GetTransform();
        _detachedEffectRoot->SetParent(GetTransform().Parent(), Keep::WorldPlace);
    }
    effect.GetTransform().SetParent(_detachedEffectRoot.Get(), Keep::WorldPlace);
    WithExceptionLogger(DestroyAfterParticlesAsync(effect));
}

void PipoVfxObjectSpawner::HandleOnStateChanged(int stateHash) {
    // One that leads back into itself keeps its effects.
    if (stateHash == _animator->CurrentState().ShortNameHash) return;
    for (const auto& point : _possibleSpawnRoots) DestroyVfxUnderParent(point.Get(), stateHash);
}

// Adds a removal at the very end of a clip that has none. The check for both names also keeps a
// second entry into the same clip from adding it twice.
void PipoVfxObjectSpawner::HandleOnStateEntered() {
    AnimationClip* clip = _animator->CurrentClip();
    if (!clip || clip->HasEvent(DestroyAll) || clip->HasEvent(DestroyAllAtEnd)) return;
    clip->AddEvent({clip->Length, std::string(DestroyAllAtEnd), {}});
}

void PipoVfxObjectSpawner::JumpToFrame(int frame) {
    constexpr float framesPerSecond = 60;
    // Frame 90 becomes 1.5 seconds. The update by 0 afterwards applies the pose without moving
    // time on.
    _animator->PlayInFixedTime(AnimatorName(_animator->CurrentState().ShortNameHash), 0,
                               static_cast<float>(frame) / framesPerSecond);
    _animator->Update(0);
}

Task<> PipoVfxObjectSpawner::SpawnExternVfx(FlagOwner key, PipoVfxEvent& event) {
    const Handle<PipoVfxEvent> life = event;
    for (std::size_t i = 0; life && i < life->DataList.size(); ++i) {
        const SceneObject* original = co_await IfAlive(*this, life->DataList[i].LoadTemplateAsync(*life));
        if (!life || !_skeleton) co_return;
        const PipoVfxEvent::EventData& data = life->DataList[i];
        // Found before the root is created, so an index that throws leaves no empty object behind.
        Transform& point = FindSpawnRoot(data);
        SceneObject& root = SceneObject::Create(life->Name, _skeleton->VfxExtern.Get());
        root.Layer = _skeleton->Owner().Layer;
        _skeleton->AttachPart(original, root.GetTransform());
        root.GetTransform().SetPositionAndRotation(point.Position(), point.Rotation());
        // Must come before the new entry is added, or it would remove itself. Two entries of one
        // event with the same category therefore leave the later one.
        DestroyExternVfxWithCategory(data.Category);
        _spawnedExternVfx.push_back({key, root, point, data.Category});
    }
}

void PipoVfxObjectSpawner::OnUpdate() {
    for (const ExternVfxInfo& effect : _spawnedExternVfx) {
        if (!effect.SceneObject || !effect.TransformToCopy) continue;
        effect.SceneObject->GetTransform().SetPositionAndRotation(effect.TransformToCopy->Position(),
                                                                  effect.TransformToCopy->Rotation());
    }
}

void PipoVfxObjectSpawner::DestroyExternVfx(const FlagOwner& key) {
    RemoveExternVfx([&](const ExternVfxInfo& effect) { return effect.Key == key; });
}

void PipoVfxObjectSpawner::DestroyExternVfxWithCategory(const std::string& category) {
    if (category.empty()) return;
    RemoveExternVfx([&](const ExternVfxInfo& effect) { return effect.Category == category; });
}

void PipoVfxObjectSpawner::RemoveExternVfx(FunctionRef<bool(const ExternVfxInfo&)> matches) {
    std::erase_if(_spawnedExternVfx, [&](const ExternVfxInfo& effect) {
        const bool isOver = matches(effect);
        if (isOver) Destroy(effect.SceneObject.Get());
        return isOver;
    });
}

bool PipoVfxObjectSpawner::IsExternVfxSpawned(const PipoVfxEvent& event) const {
    return std::ranges::any_of(_spawnedExternVfx, [&](const ExternVfxInfo& effect) {
        return effect.SceneObject && effect.SceneObject->Name == event.Name;
    });
}

void PipoVfxObjectSpawner::Describe(ComponentRecord<PipoVfxObjectSpawner>& record) {
    using Self = PipoVfxObjectSpawner;
    record.Fields<&Self::_skeleton, &Self::_animator>();
    // Animations reach the variant that logs exceptions, as nobody awaits the task there. The
    // ignore flag applies to the event at the end of a clip; the other removal event works
    // regardless.
    record.Operation("SpawnVfxObject", &Self::SpawnFromAnimation);
    record.Operations<&Self::DestroyVfxObject>();
    record.Operation(std::string(DestroyAll), &Self::DestroyVfxObjectAll);
    record.Operation(std::string(DestroyAllAtEnd), &Self::DestroyAllFromAnimation);
    record.Operations<&Self::JumpToFrame>();
}

}
