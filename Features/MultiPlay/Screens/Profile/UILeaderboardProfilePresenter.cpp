/*
 * Shows the profile of one player: his name, what he wears, and a photo taken in front of his
 * chosen background. LoadContents sets the name and slots at once and leaves the photo to a task,
 * which may finish after another player has been chosen. A version number tells such late photos
 * apart. The stages for the photos are kept by background until OnDestroy.
 */
#include "Features/MultiPlay/Screens/Profile/UILeaderboardProfilePresenter.h"

#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Texts/RichTextHelper.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MultiPlay/Room/Players/PlayMapPlayerInfoStorage.h"
#include "Features/MultiPlay/Screens/Profile/UILeaderboardCostumeSlotPresenter.h"
#include "Features/Profiles/Own/Card/ProfileCardPoseSettings.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Model/Records/Players/UserSummaries.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/StreetLife/Portraits/PipoPhotoBooth.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UILeaderboardProfilePresenter> registeredUILeaderboardProfilePresenter;
}

void UILeaderboardProfilePresenter::LoadContents(const Mid& mid) {
    const PlayerInfo* known = _playerInfoStorage->TryGetPlayerInfo(mid);
    // Somebody unknown gets an empty PlayerInfo, so the rest runs without further checks.
    const PlayerInfo player = known ? *known : PlayerInfo();
    const SimpleUserRecord user(mid, player.Name, {}, player.SerialTag, CreatorGrade::None, {});
    _nameText->Text = RichTextHelper::AsWritten(user.ToNameAndSerialTag());
    _appearance = player.PipoCostumeAppearance;
    // Hidden slots are not filled; HandleOnClickShowCostume does that from _appearance when they
    // are shown.
    if (_showCostume) LoadCostume();
    // Raising the version makes any photo still under way outdated. If A starts as 1 and B as 2, A
    // finds 1 != 2 and ends without touching the image.
    TakePhotoAsync(player, ++_version);
}

// A coat hides what is below it.
void UILeaderboardProfilePresenter::LoadCostume() const {
    using enum CostumeEquipSlotType;
    const bool hasCoat = _appearance && _appearance->GetEquippedItemKey(Coat).HasValue();
    const auto hair = _appearance ? std::optional(_appearance->HairColorFashionKey) : std::nullopt;
    for (std::size_t i = 0; i < _costumeSlotPresenters.size(); ++i) {
        // The index is the slot type, so the presenters have to be listed in the order of
        // CostumeEquipSlotType.
        const auto type = static_cast<CostumeEquipSlotType>(i);
        // With a coat, Coat is shown while Top and Bottom are hidden; without one it is the other
        // way round. Other types are always shown.
        const bool isHidden = type == Coat ? !hasCoat : hasCoat && (type == Top || type == Bottom);
        _costumeSlotPresenters[i]->Owner().SetActive(!isHidden);
        const OptionalCostumeItemKey item =
            _appearance ? _appearance->GetEquippedItemKey(type) : OptionalCostumeItemKey();
        _costumeSlotPresenters[i]->LoadContents(item.HasValue() ? std::optional(item.Value()) : std::nullopt, hair);
    }
}

// Takes the player by value, because the caller's copy is gone once this task first waits.
Task<> UILeaderboardProfilePresenter::TakePhotoAsync(PlayerInfo player, int version) {
    // Lasts until the task ends, including the early returns for outdated versions.
    const Framework::LoadingFlagScope loading(*_loadingFlag);
    const ProfileCardBackgroundKey background(player.ProfileCardState.BackgroundItemKey);
    const Handle<PipoPhotoBooth> stage = co_await IfAlive(*this, GetStageAsync(background));
    // Saves loading the look and taking the photo for somebody who is no longer shown.
    if (version != _version) co_return;
    const auto* costume = player.PipoCostumeAppearance ? &*player.PipoCostumeAppearance : nullptr;
    PipoAppearanceAsset looks = co_await IfAlive(
        *this, _pipoAppearanceService->LoadAsync(_pipoAppearanceService->ToPipoAppearance(costume), PipoQuality::High));
    const auto& pose = _profileCardPoseSettings->Poses.at(static_cast<std::size_t>(player.ProfileCardState.PoseIndex));
    Owned<Texture2D> photo = co_await IfAlive(*this, stage->TakePhotoAsync(std::move(looks), pose.Pose, pose.Frame));
    // Checked again, as the choice may have changed during the two waits since the first check.
    if (version != _version) co_return;
    // The image is given the new photo before _texture lets go of the old one, so it does not
    // point to a texture that has been released.
    _mypoImage->Texture = *photo;
    _texture = std::move(photo);
}

Task<PipoPhotoBooth*> UILeaderboardProfilePresenter::GetStageAsync(ProfileCardBackgroundKey background) {
    // Each background needs its stage only once; later photos with it skip the loading.
    if (const auto known = _pooledStageDict.find(background); known != _pooledStageDict.end()) {
        co_return known->second.Get();
    }
    // Whoever has never chosen one has the first.
    const auto* chosen = _profileCardBackgroundItemTable->TryGetValue(background);
    // The fallback takes the first row, so the table must not be empty.
    const ProfileCardBackgroundItemInfo& item = chosen ? *chosen : *_profileCardBackgroundItemTable->begin();
    const std::string address = item.ProfileCardBackgroundAsset;
    const auto* original = co_await IfAlive(*this, AssetCatalog::Instance().LoadAsync<SceneObject>(address));
    // Taken only after the wait, so no reference into the map is held while other calls may change
    // it. A new background starts with an empty handle.
    Handle<PipoPhotoBooth>& stage = _pooledStageDict[background];
    // Somebody else with the same background may have been chosen meanwhile.
    if (!stage) stage = Templates::Instantiate(*original).GetComponent<PipoPhotoBooth>();
    co_return stage.Get();
}

void UILeaderboardProfilePresenter::HandleOnClickShowCostume() {
    _showCostume = !_showCostume;
    _costumeGroupGO->SetActive(_showCostume);
    // The player may have changed while the slots were hidden, so they are filled again each time
    // they are shown.
    if (_showCostume) LoadCostume();
    _showCustomButtonSimpleFSMController->SetStateWithoutTransition(_showCostume);
}

void UILeaderboardProfilePresenter::OnDestroy() {
    // The stages were instantiated without a parent, so they would not go with this component.
    for (const auto& [background, stage] : _pooledStageDict) {
        if (stage) Destroy(&stage->Owner());
    }
}

void UILeaderboardProfilePresenter::Describe(ComponentRecord<UILeaderboardProfilePresenter>& record) {
    using Self = UILeaderboardProfilePresenter;
    record.Fields<&Self::_mypoImage, &Self::_nameText, &Self::_costumeGroupGO, &Self::_costumeSlotPresenters,
                  &Self::_showCustomButtonSimpleFSMController, &Self::_profileCardPoseSettings>();
    record.Injects<&Self::_pipoAppearanceService, &Self::_playerInfoStorage, &Self::_profileCardBackgroundItemTable,
                   &Self::_loadingFlag>();
    record.Operations<&Self::HandleOnClickShowCostume>();
}

}
