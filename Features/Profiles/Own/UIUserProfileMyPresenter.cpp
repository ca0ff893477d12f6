/*
 * Shows the player his own profile with serial tag, levels, creator progress and picture slots,
 * and starts what lies behind its buttons. LoadContents lets the base fill its part first and then
 * adds the rest. Buttons that wait for something share the one _flow: those that lead elsewhere
 * close the popup and go on through GoAfterAsync, the others stay here and wait through IfAlive,
 * as the popup may close meanwhile. New names, looks and pictures are written to the model.
 */
#include "Features/Profiles/Own/UIUserProfileMyPresenter.h"

#include <fmt/format.h>

#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/CreatorStudio/Studio/CreatorStudioBridgePanelOpener.h"
#include "Features/Profiles/Names/EditUserNameFlow.h"
#include "Features/Profiles/Social/SocialPopupOpener.h"
#include "Features/Restoration/Home/EarthRestoreCenterStateProvider.h"
#include "Features/Sharing/ShareUtils.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Openers/Blueprints.h"
#include "Game/Openers/Buildings.h"
#include "Game/Previews/Blueprints/CreatorGradeIcons.h"
#include "Game/Previews/Pipos/MypoLooks.h"
#include "Game/Rules/Time/VeskMasterExpCalculator.h"
#include "Model/Records/Creators/CreatorRecords.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/PipoCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/StreetLife/Portraits/PipoPhotoBooth.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIUserProfileMyPresenter> registeredUIUserProfileMyPresenter;

// The profile is gone by the time that its exit ends.
Task<> GoAfterAsync(Task<> exit, std::function<Task<>()> next) {
    // Both parameters are taken by value, so they live in the coroutine's own frame and outlast
    // the presenter that started it.
    co_await exit;
    co_await next();
}

}

void UIUserProfileMyPresenter::LoadContents(UserProfileModelPointer model) {
    UIUserProfileCommonPresenter::LoadContents(model);
    // Pads with zeros to six digits: 42 is shown as #000042, while 1234567 keeps all seven.
    _serialTagText->Text = fmt::format("#{:06}", _user->SerialTag.GetValue());
    // Captures the model instead of this, so the handler touches no member of the presenter.
    _subscriptions += _transactionNotifier->Subscribe<UpdateMypoAppearanceCommand>([model](const auto& command) {
        // The record is copied, given the new looks and set as a whole, so that the change passes
        // through Set.
        UserInfoRecord dressed = model->UserInfoRecord.Get();
        dressed.Mypo = command.PipoCostumeAppearance;
        model->UserInfoRecord.Set(std::move(dressed));
    });
    ShowLevels();
    ShowCreator();
}

// The first place without a picture asks for one most.
void UIUserProfileMyPresenter::ShowSlots() {
    // The base has to draw first, or it could overwrite the offered state given below.
    UIUserProfileCommonPresenter::ShowSlots();
    for (std::size_t i = 0; i < _representativeFSMController.size(); ++i) {
        // An address that is not empty means a picture. With slot 0 filled and 1 and 2 empty, only
        // 1 is offered; with all filled, none is.
        if (!Model->ExistsRepresentativeImageUrls[static_cast<RepresentativeImageSlotType>(i)].empty()) continue;
        return _representativeFSMController[i]->SetStateWithoutTransition(static_cast<int>(SlotState::Offered));
    }
}

void UIUserProfileMyPresenter::ShowLevels() {
    for (const auto& shown : {_levelText, _veskMasterText}) shown->Text = _user->VeskMasterLevel.ToString();
    _veskMasterImage->FillAmount = _veskMasterExpCalculator->GetCurrentExpRatio01(_user->VeskMasterLevel);
    _earthRestoreCenterText->Text = _earthRestoreCenter->Level().ToString();
    // At the highest level there is no next one to work towards, so the bar is simply full.
    _earthRestoreCenterImage->FillAmount =
        _earthRestoreCenter->IsMaxLevel() ? 1 : _earthRestoreCenter->ProgressesRate();
}

void UIUserProfileMyPresenter::ShowCreator() {
    const bool isCreator = _creatorChallenge->IsCompleted();
    // Exactly one of the two roots is on. Until the challenge is completed the grade widgets are
    // not filled, as their place is hidden.
    _creatorChallengeRoot->SetActive(!isCreator);
    _creatorStudioRoot->SetActive(isCreator);
    if (!isCreator) return;
    const auto [step, isPastGrade] = _creatorGradeTable->GetAppropriateInfo(_user->Creator.Grade, _user->Creator.Exp);
    // Without a fitting step the bar, icon and text keep what they had.
    if (!step) return;
    const auto [from, to] = _creatorGradeTable->GetExpRange(*step);
    // From 1000 to 1500 with 1200 reached, 200 of 500 fills the bar to 0.4. The casts to float
    // come before the division, which in whole numbers would give 0. A range without width would
    // divide by zero, so it counts as full, like a grade already passed.
    const float gained = static_cast<float>((_user->Creator.Exp - from).GetValue());
    _creatorProgress->FillAmount = isPastGrade || from == to ? 1 : gained / static_cast<float>((to - from).GetValue());
    _creatorGradeIcon->SetGrade(step->CreatorGrade, step->CreatorGradeSubLevel);
    _creatorGradeText->Text = (*_textRepo)[step->Desc];
}

void UIUserProfileMyPresenter::CloseAndGo(std::function<Task<>()> next) {
    // The lambda takes next by reference and moves it on, so it counts on Run calling it once and
    // before this method returns.
    _flow.Run([&] { return GoAfterAsync(Framework::PopupUtils::ExitNearestPopupAsync(Owner()), std::move(next)); });
}

void UIUserProfileMyPresenter::HandleOnClickEarthRestoreButton() {
    // Captures the router alone, because this presenter may no longer exist when the lambda runs.
    // The other callers of CloseAndGo do likewise.
    CloseAndGo([router = _buildingRouter] { return router->RouteHomeAsync(); });
}
void UIUserProfileMyPresenter::HandleOnClickCreatorChallengeButton() {
    _flow.Run([this] { return _creatorChallengeFlow->StartAsync(true); });
}
void UIUserProfileMyPresenter::HandleOnClickCreatorStudioButton() {
    CloseAndGo([studio = _creatorStudio] { return studio->OpenAsync(); });
}
void UIUserProfileMyPresenter::HandleClickShowSocialLog() {
    // Asked before anything closes, so a locked feature leaves the popup open under the alert.
    if (_featureLock->IsLocked(FeatureType::SocialPopup)) return _alert->Pop(TutorialTextKeys::AlertFeatureLocked);
    CloseAndGo([social = _socialPopupOpener] { return social->OpenAsync(SocialContentsType::Follow); });
}

void UIUserProfileMyPresenter::HandleOnClickEditUserName() {
    _flow.Run([this] { return EditUserNameAsync(); });
}

// Whoever has a name can buy another one.
Task<> UIUserProfileMyPresenter::EditUserNameAsync() {
    const auto name = co_await IfAlive(*this, _editUserNameFlow->RunAsync(ShowAlert::No));
    // A name that came back goes to the model and ends the flow; none, or an empty one, leads on
    // to the popup for changing it.
    if (name && !name->empty()) co_return Model->SetName(*name);
    co_await _popupOpener->OpenAsync("UIUserNickNameChangeInputPopup");
}

void UIUserProfileMyPresenter::HandleClickResisterSlotImage(int slotIndex) {
    if (_featureLock->IsLocked(FeatureType::RepresentativeImageButton)) {
        return _alert->Pop(TutorialTextKeys::AlertFeatureLocked);
    }
    // The flow is an optional dependency; where none is bound, the click ends in an alert.
    if (!_takeImageFlow) return _alert->Pop_NotYetImplemented();
    // The index is the number of a RepresentativeImageSlotType, just as in ShowSlots.
    _flow.Run([=, this] { return TakeImageAsync(static_cast<RepresentativeImageSlotType>(slotIndex)); });
}

Task<> UIUserProfileMyPresenter::TakeImageAsync(RepresentativeImageSlotType slot) {
    const bool isTaken = co_await IfAlive(*this, _takeImageFlow->RunAsync(slot));
    // With no picture taken, or no repo to ask for the addresses, the slots stay as they are.
    if (!isTaken || !_images) co_return;
    // The player may have chosen another place for it.
    Model->SetImages(co_await IfAlive(*this, _images->GetUserRepresentativeImageUrlAsync(Model->Mid())));
    // All slots are drawn again, because the offered place moves on once a picture fills it.
    ShowSlots();
}

void UIUserProfileMyPresenter::HandleOnClickSaveProfile() {
    _flow.Run([this] { return SaveProfileAsync(); });
}

Task<> UIUserProfileMyPresenter::SaveProfileAsync() {
    // Held until the coroutine ends, through the loading of the looks and the saving of the photo.
    const Framework::LoadingFlagScope loading(*_loadingFlag);
    // Kept in a local because its address is passed on below; the coroutine's frame holds it while
    // the load is awaited.
    const PipoCostumeAppearance saved = GetSavedAppearance(*_mypo, _appearances->MypoSettings);
    const PipoAppearanceAsset looks =
        co_await IfAlive(*this, _appearances->LoadAsync(_appearances->ToPipoAppearance(&saved), PipoQuality::High));
    SceneObject& booth = Templates::Instantiate(*_profilePhotoBooth);
    // Serves as a scope guard: the booth is destroyed when booked goes out of scope, even if the
    // photo or the saving throws. The handle is checked in case the booth is already gone by then.
    const Subscription booked([booth = Handle(&booth)] {
        if (booth) Destroy(booth.Get());
    });
    // Owned here, so the texture lasts through SaveTexture and is let go at the end.
    const Owned<Texture2D> photo = booth.GetComponent<PipoPhotoBooth>()->TakePhoto(looks);
    ShareUtils::SaveTexture(*photo, *_alert);
}

void UIUserProfileMyPresenter::Describe(ComponentRecord<UIUserProfileMyPresenter>& record) {
    using Self = UIUserProfileMyPresenter;
    // Takes over what the base describes; only the additions of this class are listed below.
    record.Extends<UIUserProfileCommonPresenter>();
    record.Fields<&Self::_serialTagText, &Self::_levelText, &Self::_veskMasterText, &Self::_earthRestoreCenterText,
                  &Self::_creatorGradeText, &Self::_veskMasterImage, &Self::_earthRestoreCenterImage,
                  &Self::_creatorProgress, &Self::_creatorGradeIcon, &Self::_creatorChallengeRoot,
                  &Self::_creatorStudioRoot, &Self::_profilePhotoBooth>();
    record.Operations<&Self::HandleOnClickEarthRestoreButton, &Self::HandleOnClickCreatorChallengeButton,
                      &Self::HandleOnClickCreatorStudioButton, &Self::HandleOnClickEditUserName,
                      &Self::HandleOnClickSaveProfile, &Self::HandleClickShowSocialLog>();
    record.Injects<&Self::_textRepo, &Self::_user, &Self::_mypo, &Self::_veskMasterExpCalculator,
                   &Self::_earthRestoreCenter, &Self::_creatorChallenge, &Self::_creatorGradeTable, &Self::_appearances,
                   &Self::_transactionNotifier, &Self::_buildingRouter, &Self::_creatorChallengeFlow,
                   &Self::_creatorStudio, &Self::_editUserNameFlow, &Self::_socialPopupOpener, &Self::_popupOpener,
                   &Self::_featureLock, &Self::_alert, &Self::_loadingFlag, &Self::_takeImageFlow, &Self::_images>();
}

}
