/*
 * Fits a pooled light effect to a building, and waits on its animator to tell when it has appeared
 * or vanished. The factory borrows and places effects, and SegmentLightWall holds at most one and
 * returns it. Its count of shown walls tells a resumed wait whether its wall is still the current
 * one.
 */
#include "Game/Travel/Focus/RectLightWallBlingEffect.h"

#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Assets/GlobalAssetCatalogs.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<RectLightWallBlingEffect> registeredRectLightWallBlingEffect;
}

void RectLightWallBlingEffect::SetSize(UChunk2 size) const {
    const Vector2 metres = size.ToMeter().ToUnit2F();
    // The wall lies along x and z and keeps its height in y, while the particle shapes take the
    // same area as x and y. An area of 4 by 6 metres gives the wall x 4 and z 6, the particles x 4
    // and y 6.
    _lightWall->SetLocalScale({metres.x, _lightWall->LocalScale().y, metres.y});
    for (const auto& particles : _blingParticles) {
        particles->ShapeScale = {metres.x, metres.y, particles->ShapeScale.z};
    }
}

bool RectLightWallBlingEffect::IsIn(const std::string& state) const {
    return _animator->CurrentState().ShortNameHash == Animator::NameToHash(state);
}

Task<> RectLightWallBlingEffect::WaitAppearStateEndAsync() const {
    // The handle is captured instead of this, since the effect may be destroyed before the next
    // check.
    return WaitUntil([self = Handle(this)] {
        if (!self || !self->Owner().IsActiveInHierarchy()) return true;
        return self->IsIn(self->_appearState) && self->_animator->CurrentState().IsFinished();
    });
}

Task<> RectLightWallBlingEffect::PlayHideAnimationAsync() const {
    _animator->Play(_hideState, 0);
    // This waits for the animator to leave the hide state, not for the state to finish. An
    // animator that stays in it keeps the task open while the effect is active.
    return WaitWhile(
        [self = Handle(this)] { return self && self->Owner().IsActiveInHierarchy() && self->IsIn(self->_hideState); });
}

Task<> RectLightWallBlingEffect::WaitAppearToHideEndAsync() {
    co_await IfAlive(*this, WaitAppearStateEndAsync());
    co_await IfAlive(*this, PlayHideAnimationAsync());
}

void RectLightWallBlingEffect::Describe(ComponentRecord<RectLightWallBlingEffect>& record) {
    using Self = RectLightWallBlingEffect;
    record
        .Fields<&Self::_animator, &Self::_hideState, &Self::_appearState, &Self::_lightWall, &Self::_blingParticles>();
}

RectLightWallBlingEffectFactory::RectLightWallBlingEffectFactory(Container& container,
                                                                 const Framework::GlobalEtcAssetCatalog& templates,
                                                                 Named<Transform, "SignatureBlingEffectRoot"> root,
                                                                 const ICoordTranslator& coordTranslator)
    : _pool(container, *templates.RectBlingEffect->GetComponent<RectLightWallBlingEffect>()),
      _root(root),
      _coordTranslator(coordTranslator) {}

RectLightWallBlingEffect& RectLightWallBlingEffectFactory::Create(const SegmentRecord& segmentRecord) const {
    RectLightWallBlingEffect& effect = _pool.Borrow(&_root);
    // A borrowed effect may still carry the place, name and size of an earlier building, so all
    // three are set each time.
    effect.GetTransform().SetLocalPosition(_coordTranslator.ToFloating(segmentRecord.Center()).ToUnit3F(0));
    effect.Owner().Name = "RectLightWallBlingEffect: " + segmentRecord.Guid.ToString();
    effect.SetSize(segmentRecord.Size());
    return effect;
}

void SegmentLightWall::Show(const SegmentRecord& segmentRecord) {
    Clear();
    _effect = _factory.Create(segmentRecord);
    ++_shownCount;
}

Task<> SegmentLightWall::HideAsync() {
    if (!_effect) co_return;
    const int hidden = _shownCount;
    co_await IfAlive(*this, _effect->PlayHideAnimationAsync());
    // If wall 1 is hiding and Show brings wall 2, the count goes from 1 to 2 and the new wall is
    // left alone. Clear does not count, and clearing twice does no harm.
    if (hidden == _shownCount) Clear();
}

Task<> SegmentLightWall::HideAfterAppearingAsync() {
    const int shown = _shownCount;
    // Needs a wall from Show, as the effect is used without a check. If it is cleared during the
    // wait, HideAsync finds none and returns.
    co_await IfAlive(*this, _effect->WaitAppearStateEndAsync());
    if (shown == _shownCount) co_await HideAsync();
}

void SegmentLightWall::Clear() {
    if (_effect) _factory.Return(std::exchange(_effect, nullptr));
}

}
