/*
 * Lets the player compose a profile card from a background and a pose, and then share or save it.
 * OnAwake restores the last choices and starts the first photo. Each later choice is stored in the
 * preferences and ends in TakePhoto, which raises a flag that the photo loop lowers. The loop
 * reads the current choice on every round, so what it shows last fits what was chosen last.
 * Sharing and saving both render the card anew through Capture.
 */
#include "Features/Profiles/Own/Card/UIMyProfileSharePresenter.h"

#include <algorithm>

#include "Data/Preferences/NewMarks.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Engine/Injection/Container.h"
#include "Engine/Native/Sharing/ShareSheet.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Profiles/Own/Card/UIProfileCardBackgroundIconPresenter.h"
#include "Features/Sharing/Links/DeepLinkParser.h"
#include "Features/Sharing/QRCodeImage.h"
#include "Features/Sharing/ShareUtils.h"
#include "Features/Sharing/UIUserNameText.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/Widgets/Lists/ListViews.h"
#include "Game/Analytics/Events/ClientLogger.h"
#include "Game/Previews/Pictures/CameraPictures.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/PipoCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

void UIMyProfileSharePresenter::OnAwake() {
    // Has to come before the backgrounds are shown, because choosing one takes a photo on these
    // stages.
    _stages = _container->Instantiate<ProfileCardStages>();
    _qrCodeImage->SetQRCode(Link());
    _nameText->SetText(_user->Name, _user->SerialTag);
    // Only raises the flag. The photo follows when the screen is next enabled, or in the next
    // round of a loop that is still running.
    _subscriptions += _transactionNotifier->Subscribe<UpdateMypoAppearanceCommand>([this] { _isPhotoStale = true; });
    // Poses go first: showing the backgrounds chooses one and takes a photo, which needs the
    // current pose.
    ShowPoses();
    ShowBackgrounds();
}

void UIMyProfileSharePresenter::OnEnable() {
    if (_isPhotoStale) TakePhoto();
    _listView->RefreshAllShownItems();
}

// New ones come first.
std::vector<ProfileCardBackgroundKey> UIMyProfileSharePresenter::ListBackgrounds() const {
    std::vector<ProfileCardBackgroundKey> keys;
    for (const auto& [key, amount] : *_inventory) keys.push_back(key);
    std::ranges::stable_sort(keys, {}, [this](ProfileCardBackgroundKey key) {
        // False sorts before true, so new ones lead, and SortBy decides within each group. A new
        // one with SortBy 9 gives (false, 9) and comes before an old one with (true, 1).
        return std::pair(!_newBackgrounds->Contains(key), (*_backgroundTable)[key].SortBy);
    });
    return keys;
}

void UIMyProfileSharePresenter::ShowBackgrounds() {
    _profileCardBackgroundKeys = ListBackgrounds();
    const auto& keys = _profileCardBackgroundKeys;
    _listView->Initialize(static_cast<int>(keys.size()),
                          [this](ListView& list, int index) { return OnGetItemByIndex(list, index); });
    if (keys.empty()) return;
    // The stored key may be missing from the inventory, and then the first of the list is chosen.
    const ProfileCardBackgroundKey last(_preferences->MyProfileShareSelectedProfileCardBackgroundKey.GetOrDefault(0));
    const auto known = std::ranges::find(keys, last);
    const auto chosen = known == keys.end() ? keys.begin() : known;
    // With new ones about, the list stays at its start, where they are. Otherwise it moves to the
    // chosen one.
    if (!_newBackgrounds->Any()) {
        Framework::MovePanelToItemCenterByIndex(*_listView, static_cast<int>(chosen - keys.begin()));
    }
    HandleOnSelectProfileCard(*chosen);
}

void UIMyProfileSharePresenter::ShowPoses() {
    const int last = _preferences->MyProfileShareSelectedPoseIndex.GetOrDefault(0);
    // The stored index may come from a longer list: with 5 tabs, a stored 7 becomes 4. There must
    // be at least one tab, or the bounds would be reversed.
    const int pose = std::clamp(last, 0, _poseTabGroup->Count() - 1);
    // Selected without a notice, and before the subscription below, so that restoring a pose
    // neither stores it again nor takes a photo.
    _poseTabGroup->SelectTabWithoutNotify(pose);
    _currentPose = _poseSettings->Poses.at(static_cast<std::size_t>(pose));
    _subscriptions += _poseTabGroup->OnSelectTab.Subscribe([this](int index) { HandleOnSelectPose(index); });
}

ListViewItem* UIMyProfileSharePresenter::OnGetItemByIndex(ListView& list, int index) {
    // An index outside the keys gets no item.
    if (index < 0 || index >= std::ssize(_profileCardBackgroundKeys)) return nullptr;
    const ProfileCardBackgroundKey key = _profileCardBackgroundKeys[static_cast<std::size_t>(index)];
    ListViewItem& item = list.NewListViewItem();
    auto& cell = *item.GetComponent<UIProfileCardBackgroundIconPresenter>();
    // The list reuses its items. The exchange gives false just the first time for each, so the
    // click handler is set once, while the contents below are loaded every time.
    if (!std::exchange(item.IsInitialized, true)) {
        cell.Init([this](ProfileCardBackgroundKey clicked) { HandleOnSelectProfileCard(clicked); },
                  *_itemSimpleTooltipOpener);
    }
    cell.LoadContents((*_backgroundTable)[key], key == _selectedProfileCardKey, _newBackgrounds->Contains(key));
    return &item;
}

void UIMyProfileSharePresenter::HandleOnSelectProfileCard(ProfileCardBackgroundKey key) {
    // Tapping the chosen background again costs no photo.
    if (key == _selectedProfileCardKey) return;
    _selectedProfileCardKey = key;
    _preferences->MyProfileShareSelectedProfileCardBackgroundKey.Set(key.GetValue());
    // The mark of selection is part of each cell's contents, so the old and the new cell must both
    // be loaded again.
    _listView->RefreshAllShownItems();
    TakePhoto();
}

void UIMyProfileSharePresenter::HandleOnSelectPose(int index) {
    _currentPose = _poseSettings->Poses.at(static_cast<std::size_t>(index));
    _preferences->MyProfileShareSelectedPoseIndex.Set(index);
    TakePhoto();
}

void UIMyProfileSharePresenter::TakePhoto() {
    // Raised before the run, so that a loop already at work sees it and goes round once more.
    _isPhotoStale = true;
    _photographing.Run([this] { return TakePhotoAsync(); });
}

Task<> UIMyProfileSharePresenter::TakePhotoAsync() {
    const Framework::LoadingFlagScope loading(*_loadingFlag);
    // The flag is lowered before the photo and not after it, so a choice made meanwhile is not
    // lost. Two choices during one photo raise it twice but lead to one more round, with the later
    // choice.
    while (std::exchange(_isPhotoStale, false)) {
        Owned<Texture2D> photo =
            co_await IfAlive(*this, _stages->TakePhotoAsync(_selectedProfileCardKey, _currentPose));
        // The image gets the new texture before the move below releases the old one, so it never
        // shows a texture that is gone. The move also leaves photo empty, so it must come second.
        _mypoImage->Texture = *photo;
        _currentImage = std::move(photo);
    }
}

std::string UIMyProfileSharePresenter::Link() const { return DeepLinkParser::CreateProfileLink(_user->Mid); }

// Chats make pictures smaller, and phones must still read the code.
Owned<Texture2D> UIMyProfileSharePresenter::Capture() const {
    constexpr int width = 1080;
    return _renderUIIntoTexture->CaptureWidth(width);
}

void UIMyProfileSharePresenter::OnClickShare() {
    const Owned<Texture2D> card = Capture();
    // The link is copied along with the picture, so the player can paste it beside the card.
    OnClickCopyLink();
    // The scene may be gone when the player comes back, and with it the alert.
    const auto shared = [events = _gameEventBus, alert = Handle(_alert)](ShareSheet::Result result,
                                                                         const std::string& target) {
        ClientLogger::ShareMyProfile(result, target);
        if (alert) events->OnShareMyProfile();
    };
    ShareSheet::SharePicture(*card, "Image.png", shared);
}

void UIMyProfileSharePresenter::OnClickSave() { ShareUtils::SaveTexture(*Capture(), *_alert); }
void UIMyProfileSharePresenter::OnClickCopyLink() { ShareUtils::CopyDeepLink(Link(), *_alert); }
void UIMyProfileSharePresenter::OnClickOpenQrCode() {
    _opening.Run([this] { return OpenQrCodeAsync(); });
}

Task<> UIMyProfileSharePresenter::OpenQrCodeAsync() {
    const SceneObject* popup = co_await IfAlive(*this, _popupOpener->OpenAsync("UIProfileQRCodePopup"));
    // Without a popup there is nothing to fill. The code carries the same link as the one on the
    // card.
    if (popup) popup->GetComponentInChildren<QRCodeImage>()->SetQRCode(Link(), QrLevel::M);
}

void UIMyProfileSharePresenter::Describe(ComponentRecord<UIMyProfileSharePresenter>& record) {
    using Self = UIMyProfileSharePresenter;
    record.Fields<&Self::_listView, &Self::_poseTabGroup, &Self::_mypoImage, &Self::_qrCodeImage, &Self::_nameText,
                  &Self::_renderUIIntoTexture, &Self::_poseSettings>();
    record.Operations<&Self::OnClickShare, &Self::OnClickSave, &Self::OnClickCopyLink, &Self::OnClickOpenQrCode>();
    record.Injects<&Self::_user, &Self::_backgroundTable, &Self::_inventory, &Self::_newBackgrounds,
                   &Self::_preferences, &Self::_transactionNotifier, &Self::_gameEventBus, &Self::_popupOpener,
                   &Self::_itemSimpleTooltipOpener, &Self::_alert, &Self::_loadingFlag, &Self::_container>();
}

namespace {
const RegisterComponent<UIMyProfileSharePresenter> registeredUIMyProfileSharePresenter;
}

}
