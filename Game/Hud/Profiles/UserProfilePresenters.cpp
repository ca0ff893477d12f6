/*
 * Fills the profile popups from a UserProfileModel and keeps them up to date through
 * subscriptions. The common presenter shows the counts, the card and the pictures; the one for
 * other players adds the follow, like and visit controls and passes presses to a
 * UserProfileServant of its own. Each LoadContents drops the subscriptions of the earlier model,
 * so a derived presenter has to call the base first and add its own afterwards.
 */
#include "Game/Hud/Profiles/UserProfilePresenters.h"

#include "Base/Interface/Texts.h"
#include "Base/Types/KeySets.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Sources/RecordSources.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Hud/Opening.h"
#include "Game/Openers/Blueprints.h"
#include "Game/Openers/VillageModes.h"
#include "Model/Events/GameModes.h"

namespace Nimb::Game {

using namespace Framework;

namespace {
const RegisterComponent<UIUserProfileSomeonePresenter> registeredUIUserProfileSomeonePresenter;
constexpr std::array representativeSlots{RepresentativeImageSlotType::Representative,
                                         RepresentativeImageSlotType::Slot1, RepresentativeImageSlotType::Slot2};
}

void UIUserProfileCommonPresenter::LoadContents(UserProfileModelPointer model) {
    Model = std::move(model);
    // Otherwise the texts would follow the earlier player as well as the new one.
    _subscriptions.Dispose();
    const auto show = [this](ObservableValue<int>& count, const Handle<UIText>& text) {
        // The handle is copied into the callback, since the parameter it came from is gone when
        // later counts arrive.
        _subscriptions += count.Subscribe([text](int number) { TrySetText(text, ToStringInCommaStyle(number)); });
    };
    show(Model->FollowCount, _followCountText);
    show(Model->FollowerCount, _followerCountText);
    show(Model->TotalLikeCount, _totalLikeCountText);
    show(Model->TotalVisitorCount, _totalVisitorCountText);
    _subscriptions += Model->UserInfoRecord.Subscribe([this](const UserInfoRecord& record) { ShowUser(record); });
    ShowSlots();
}

// Runs for each reported user record and picks one of two cards. The licence needs a user who
// holds one, a blueprint summary in the model and a licence presenter; if one of the three is
// missing, the plain card is shown.
void UIUserProfileCommonPresenter::ShowUser(const UserInfoRecord& record) {
    const auto& summary = Model->CreatorBlueprintSummaryRecord;
    const bool hasLicense = record.User.HasCreatorLicense() && summary && _creatorLicense;
    if (_creatorLicenseFSMController) _creatorLicenseFSMController->SetStateWithoutTransition(hasLicense);
    if (hasLicense) return _creatorLicense->LoadContents(record, *summary);
    // The record can change while the popup is open, so the systems of the last one are removed
    // before the card is built again.
    _pipelineSystemFactory->Destroy(_pipelineDefComponent->Owner());
    _pipelineSystemFactory->Build(*_pipelineDefComponent).Add(SourceOption_UserInfoRecord{record}).Connect();
}

// Null both for a slot beyond the list and for an entry that is not set. With two views in the
// list, index 2 gives null; a negative value turns into a huge index and gives null too.
IRepresentativeImageView* UIUserProfileCommonPresenter::ImageOf(RepresentativeImageSlotType slotType) const {
    const auto index = static_cast<std::size_t>(slotType);
    return index < _representativeImages.size() ? _representativeImages[index].Get() : nullptr;
}

// The controllers lie in the same order as the picture views but may be fewer, so their own size
// is checked. Offered is not set here.
void UIUserProfileCommonPresenter::SetSlotEmpty(RepresentativeImageSlotType slotType, bool isEmpty) const {
    const auto index = static_cast<std::size_t>(slotType);
    if (index < _representativeFSMController.size()) {
        const SlotState state = isEmpty ? SlotState::Empty : SlotState::Taken;
        _representativeFSMController[index]->SetStateWithoutTransition(static_cast<int>(state));
    }
}

void UIUserProfileCommonPresenter::ShowSlots() {
    for (const RepresentativeImageSlotType slot : representativeSlots) {
        IRepresentativeImageView* image = ImageOf(slot);
        // An empty url stands for a slot without a picture. It is still passed to the view, while
        // the slot's state is set to empty.
        const std::string& url = Model->ExistsRepresentativeImageUrls[slot];
        if (image) image->Load({Model->Mid(), slot}, url);
        SetSlotEmpty(slot, !image || url.empty());
    }
}

// Uses the same key of player and slot as the loading in ShowSlots. The slot's state changes even
// if there is no view for it.
void UIUserProfileCommonPresenter::ApplyRepresentativeImage(RepresentativeImageSlotType slotType, Texture* image) {
    if (auto* view = ImageOf(slotType)) view->Show({Model->Mid(), slotType}, image);
    SetSlotEmpty(slotType, !image);
}

RepresentativeImages UIUserProfileCommonPresenter::ExposeImage() const {
    RepresentativeImages images;
    for (const auto& [slot, url] : Model->ExistsRepresentativeImageUrls) {
        // A slot counts when the model has a url for it and there is a view to take the picture
        // from; others are left out of the map, not added as null.
        const IRepresentativeImageView* view = ImageOf(slot);
        if (!url.empty() && view) images[slot] = view->Image();
    }
    return images;
}

void UIUserProfileCommonPresenter::Describe(ComponentRecord<UIUserProfileCommonPresenter>& record) {
    using Self = UIUserProfileCommonPresenter;
    record.Fields<&Self::_creatorLicenseFSMController, &Self::_creatorLicense, &Self::_pipelineDefComponent,
                  &Self::_followCountText, &Self::_followerCountText, &Self::_totalVisitorCountText,
                  &Self::_totalLikeCountText, &Self::_representativeImages, &Self::_representativeFSMController>();
    // The method is virtual, so a call through this pointer reaches the override of the derived
    // presenter.
    record.Operations<&Self::HandleClickResisterSlotImage>();
    record.Injects<&Self::_pipelineSystemFactory>();
}

void UIUserProfileSomeonePresenter::LoadContents(UserProfileModelPointer model) {
    // Goes first because it sets Model and clears the subscriptions, on which the rest of this
    // method builds. The model is copied, not moved, as it is needed again below.
    UIUserProfileCommonPresenter::LoadContents(model);
    // The servant acts for the earlier player and is ended before its place is taken.
    if (_userProfileServant) _userProfileServant->Dispose();
    _userProfileServant = _container->Instantiate<UserProfileServant>(model);
    const auto show = [this](ObservableValue<bool>& done, const Handle<SimpleFSMController>& states) {
        if (!states) return;
        _subscriptions += done.Subscribe([states](bool isDone) { states->SetStateWithoutTransition(isDone); });
    };
    show(model->IsFollowingUser, _followFSMController);
    show(model->IsLikingUser, _likeFSMController);
    ShowVisitButton();
}

// City rating outranks being in the player's village: if both hold, the rating text is shown. The
// button needs neither to hold and the model to be visitable. A missing service counts as not
// holding.
void UIUserProfileSomeonePresenter::ShowVisitButton() {
    const bool isRating = _gameMode && _gameMode->CurrentGameModeKey() == GameModeKeys::CityRating;
    const bool isThere = _visitInfo && _visitInfo->IsVisitVillageOwner(Model->Mid());
    const TextKey text = isRating  ? TextKey(ProfilePopupTextKeys::ProgressInCityRating)
                         : isThere ? TextKey(ProfilePopupTextKeys::FormatVisitingDesc)
                                   : TextKey(ProfilePopupTextKeys::FormatVisitableDesc);
    TrySetText(_visitDescText, TextRepoUtils::Format(TextRepo::Instance(), text, Model->UserName()));
    if (_visitButtonRoot) _visitButtonRoot->SetActive(!isRating && !isThere && Model->IsVisitable);
}

void UIUserProfileSomeonePresenter::HandleClickVisitButton() {
    // A locked feature ends in the alert and the visit service is not asked. Without a lock
    // service the feature counts as open.
    if (_featureLock && _featureLock->IsLocked(FeatureType::VisitCity)) {
        if (_alert) _alert->Pop(TutorialTextKeys::AlertFeatureLocked);
    } else if (_visits) {
        _visits->CheckAndGoAsync(Model->Mid(), Model->UserInfoRecord.Get().WorldId(), {}, ResetUI::Yes);
    }
}

void UIUserProfileSomeonePresenter::HandleClickResisterSlotImage(int slotIndex) {
    BrowseImagesAsync(static_cast<RepresentativeImageSlotType>(slotIndex));
}

Task<> UIUserProfileSomeonePresenter::BrowseImagesAsync(RepresentativeImageSlotType start) {
    const auto* browser = FindOrAlert<IRepresentativeImageListOpener>(_container);
    if (!browser) co_return;
    // This presenter is used again after the wait, which may outlast it, so the wait is tied to
    // its life.
    const Handle<SceneObject> list = co_await IfAlive(*this, browser->OpenAsync(start, ExposeImage()));
    // The popup waits behind the pictures.
    auto* popup = GetComponentInParent<PopupExitContainer>();
    if (!list || !popup) co_return;
    // Lives in the coroutine until the wait below is over, so the popup stays hidden as long as
    // the list exists.
    const PopupInactiveScope hidden(*popup);
    // The handle turns false once the list has been destroyed, which is the only sign of its
    // closing used here.
    co_await WaitUntil([list] { return !list; });
}

void UIUserProfileSomeonePresenter::OnDestroy() {
    // Subscriptions end before the servant, so nothing that its disposal may change reaches the
    // widgets.
    UIUserProfileCommonPresenter::OnDestroy();
    if (_userProfileServant) _userProfileServant->Dispose();
}

void UIUserProfileSomeonePresenter::Describe(ComponentRecord<UIUserProfileSomeonePresenter>& record) {
    using Self = UIUserProfileSomeonePresenter;
    record.Extends<UIUserProfileCommonPresenter>();
    record.Fields<&Self::_visitButtonRoot, &Self::_followFSMController, &Self::_visitDescText,
                  &Self::_likeFSMController>();
    record.Operations<&Self::HandleClickVisitButton, &Self::HandleClickFollowButton, &Self::HandleClickLikeButton>();
    record.Injects<&Self::_container, &Self::_featureLock, &Self::_gameMode, &Self::_visitInfo, &Self::_visits,
                   &Self::_alert>();
}

}
