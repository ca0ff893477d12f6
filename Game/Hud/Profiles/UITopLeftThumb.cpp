/*
 * Lends out pooled thumbs that show the player's own profile. Show borrows one, places it under
 * the given parent and fills it from the records; Hide takes its pipeline down and returns it.
 * Each thumb shown has to come back through Hide.
 */
#include "Game/Hud/Profiles/UITopLeftThumb.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Sources/RecordSources.h"
#include "Game/Hud/Profiles/ProfileWidgets.h"
#include "Model/Records/RecordCollection.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UITopLeftThumb> registeredUITopLeftThumb;
}

void UITopLeftThumb::PlaceEffectTarget() {
    // With both roots at the same place the target is laid on the icon, and moving its root back
    // to zero carries it along. An icon 20 to the right of the thumb's root leaves the target 20
    // to the right of zero.
    _effectTargetRootRT->SetAnchoredPosition(_rootRT->AnchoredPosition());
    _effectTargetRT->SetPosition(_iconRT->Position());
    _effectTargetRootRT->SetAnchoredPosition({});
}

void UITopLeftThumb::LoadContents() {
    const UserInfoRecord own = _records->ToUserInfoRecord();
    _pipelineSystemFactory->Build(*_pipelineDef).Add(Framework::SourceOption_UserInfoRecord{own}).Connect();
    if (_uiUserProfilePresenter) _uiUserProfilePresenter->LoadContents(own);
    if (_effectTargetRootRT && _rootRT && _effectTargetRT && _iconRT) PlaceEffectTarget();
}

void UITopLeftThumb::Purge() { _pipelineSystemFactory->Destroy(_pipelineDef->Owner()); }

void UITopLeftThumb::Describe(ComponentRecord<UITopLeftThumb>& record) {
    using Self = UITopLeftThumb;
    record.Fields<&Self::_pipelineDef, &Self::_iconRT, &Self::_rootRT, &Self::_effectTargetRootRT,
                  &Self::_effectTargetRT, &Self::_uiUserProfilePresenter>();
    record.Injects<&Self::_pipelineSystemFactory, &Self::_records>();
}

UITopLeftThumb& UITopLeftThumbOpener::Show(Transform& parent) {
    if (!_pool) {
        const auto* original = AssetCatalog::Instance().Load<SceneObject>("UITopLeftThumb");
        // Thrown before the pool exists, so the next call tries to load again.
        if (!original) throw KeyNotFoundException("UITopLeftThumb");
        _pool.emplace(_diContainer, *original->GetComponent<UITopLeftThumb>());
    }
    UITopLeftThumb& thumb = _pool->BorrowToStage();
    RectTransform& rectangle = thumb.Owner().GetRectTransform();
    rectangle.SetParent(&parent);
    rectangle.SetSizeDelta({});
    rectangle.SetAnchoredPosition({});
    // Comes after the placing, because PlaceEffectTarget reads positions.
    thumb.LoadContents();
    return thumb;
}

void UITopLeftThumbOpener::Hide(UITopLeftThumb& inst) {
    inst.Purge();
    if (_pool) _pool->Return(inst);
}

}
