#include "Game/Hud/TopGroups.h"

#include "Base/Types/Value.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UITopLeftGroup> registeredUITopLeftGroup;
const RegisterComponent<UITopRightGroup> registeredUITopRightGroup;

// Takes effect at once, not in the next frame.
void SetNow(const Handle<Animator>& animator, const std::string& parameter, bool value) {
    if (!animator) return;
    animator->SetBool(parameter, value);
    animator->Update(0);
}

}

void UITopLeftGroup::SetVisibility(bool visible) {
    _visible = visible;
    SetNow(_animator, _visibleParameter, visible);
}

void UITopLeftGroup::Show(Content content) { _fsmController->SetStateWithoutTransition(static_cast<int>(content)); }

void UITopLeftGroup::LoadContentsAsMyProfile() {
    _pipelineSystemFactory->Destroy(_myProfilePipelineDefComponent->Owner());
    _pipelineSystemFactory->Build(*_myProfilePipelineDefComponent).Connect();
    Show(Content::MyProfile);
}

void UITopLeftGroup::LoadContentsAsOtherUser(const UserInfoRecord& userInfoRecord) {
    _otherUserName->Text = userInfoRecord.User.Name;
    _otherUserLevel->Text = userInfoRecord.User.Level.ToString();
    Show(Content::OtherUser);
}

void UITopLeftGroup::LoadContents(EmptyCellType emptyCellType) {
    switch (emptyCellType) {
        case EmptyCellType::EmptyVillage: return Show(Content::EmptyVillage);
        case EmptyCellType::Wasteland: return Show(Content::Wasteland);
        case EmptyCellType::NetworkFailure: return Show(Content::NetworkFailure);
    }
    ThrowOutOfRange("emptyCellType", static_cast<int>(emptyCellType));
}

void UITopLeftGroup::OnStart() { LoadContentsAsMyProfile(); }

void UITopLeftGroup::Describe(ComponentRecord<UITopLeftGroup>& record) {
    record.Field<&UITopLeftGroup::_animator>();
    record.Field<&UITopLeftGroup::_visibleParameter>();
    record.Field<&UITopLeftGroup::_myProfilePipelineDefComponent>();
    record.Field<&UITopLeftGroup::_fsmController>();
    record.Field<&UITopLeftGroup::_otherUserName>();
    record.Field<&UITopLeftGroup::_otherUserLevel>();
    record.Inject(&UITopLeftGroup::_pipelineSystemFactory);
}

void UITopRightGroup::SetVisibility(TopRightParts parts) {
    _reserved = parts;
    // Once more, so that what changes of it comes anew.
    if (_animator && _animator->GetBool(_parameter) == parts.Any()) SetNow(_animator, _parameter, !parts.Any());
    SetNow(_animator, _parameter, parts.Any());
}

void UITopRightGroup::FlushChanges() {
    for (const auto& currency : {BlockPiece, GreenEssence, Crystal}) {
        if (currency) currency->SetActive(_reserved.Currency);
    }
    if (MenuGroup) MenuGroup->SetActive(_reserved.Menu);
    if (RightButtonGroup) RightButtonGroup->SetActive(_reserved.RightButtons);
}

void UITopRightGroup::OnStart() { _pipelineSystemFactory->Build(*_pipelineDefComponent).Connect(); }

void UITopRightGroup::Describe(ComponentRecord<UITopRightGroup>& record) {
    record.Field<&UITopRightGroup::BlockPiece>();
    record.Field<&UITopRightGroup::GreenEssence>();
    record.Field<&UITopRightGroup::Crystal>();
    record.Field<&UITopRightGroup::MenuGroup>();
    record.Field<&UITopRightGroup::RightButtonGroup>();
    record.Field<&UITopRightGroup::_animator>();
    record.Field<&UITopRightGroup::_parameter>();
    record.Field<&UITopRightGroup::_pipelineDefComponent>();
    record.Operation("FlushChanges", &UITopRightGroup::FlushChanges);
    record.Inject(&UITopRightGroup::_pipelineSystemFactory);
}

}
