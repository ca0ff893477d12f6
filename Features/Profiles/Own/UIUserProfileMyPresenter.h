/*
 * Declares the player's own variant of the common profile presenter. It takes over loading, the
 * drawing of the slots and the click on a slot, and adds handlers that lead to other places or
 * start an edit. Its services are borrowed and come by injection.
 */
#pragma once

#include <functional>

#include "Engine/Interface/UIImage.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Profiles/Fwd.h"
#include "Game/Hud/Profiles/UserProfilePresenters.h"

namespace Nimb::Game {

class CreatorStudioBridgePanelOpener;
class EarthRestoreCenterStateProvider;
class PipoPhotoBooth;
class UICreatorGradeIconPresenter;
class VeskMasterExpCalculator;

// What others see of the player, how far he has come, and the ways from there.
class UIUserProfileMyPresenter : public UIUserProfileCommonPresenter {
public:
    void LoadContents(UserProfileModelPointer model) override;
    void HandleOnClickEarthRestoreButton();
    void HandleOnClickCreatorChallengeButton();
    void HandleOnClickCreatorStudioButton();
    void HandleOnClickEditUserName();
    // Checks the feature lock first, then whether there is a flow to take a picture with.
    void HandleClickResisterSlotImage(int slotIndex) override;
    void HandleOnClickSaveProfile();
    void HandleClickShowSocialLog();

    static void Describe(ComponentRecord<UIUserProfileMyPresenter>& record);

protected:
    // Extends the base's drawing by marking the first empty slot.
    void ShowSlots() override;

private:
    void ShowLevels();
    void ShowCreator();
    // Runs next after the popup has exited, so next must hold nothing that belongs to this
    // presenter.
    void CloseAndGo(std::function<Task<>()> next);
    Task<> EditUserNameAsync();
    Task<> TakeImageAsync(RepresentativeImageSlotType slot);
    Task<> SaveProfileAsync();

    Handle<UIText> _serialTagText, _earthRestoreCenterText, _creatorGradeText;
    // Beside the face, and among what the player has reached.
    Handle<UIText> _levelText, _veskMasterText;
    // Bars filled from 0 to 1.
    Handle<SlicedFilledImage> _veskMasterImage, _earthRestoreCenterImage, _creatorProgress;
    Handle<UICreatorGradeIconPresenter> _creatorGradeIcon;
    // Before the player is a creator, and afterwards.
    Handle<SceneObject> _creatorChallengeRoot, _creatorStudioRoot;
    // A template: each save makes its own copy and destroys it afterwards.
    Handle<SceneObject> _profilePhotoBooth;
    // Apart from the optional pair below, these are used without a null check, so injection has to
    // come before LoadContents.
    const TextRepo* _textRepo = nullptr;
    const UserRecord* _user = nullptr;
    const MypoRecord* _mypo = nullptr;
    const VeskMasterExpCalculator* _veskMasterExpCalculator = nullptr;
    const EarthRestoreCenterStateProvider* _earthRestoreCenter = nullptr;
    const CreatorChallengeRecord* _creatorChallenge = nullptr;
    const CreatorGradeTable* _creatorGradeTable = nullptr;
    const PipoAppearanceServiceCollection* _appearances = nullptr;
    TransactionNotifier* _transactionNotifier = nullptr;
    IMyVillageBuildingRouter* _buildingRouter = nullptr;
    ICreatorChallengeFlow* _creatorChallengeFlow = nullptr;
    CreatorStudioBridgePanelOpener* _creatorStudio = nullptr;
    EditUserNameFlow* _editUserNameFlow = nullptr;
    SocialPopupOpener* _socialPopupOpener = nullptr;
    Framework::PopupOpener* _popupOpener = nullptr;
    const Framework::IFeatureLock* _featureLock = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::ILoadingFlag* _loadingFlag = nullptr;
    // These two may be missing. Without the first a click on a slot gives an alert; without the
    // second the slots are not refreshed after a picture is taken.
    Optional<ITakeRepresentativeImageFlow> _takeImageFlow;
    Optional<IRepresentativeImageRepo> _images;
    // Shared by the handlers, so a new one that waits for something should run through it as well.
    OneFlow _flow;
};

}
