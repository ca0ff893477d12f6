/*
 * Declares a component that shows a card with a list of backgrounds and a group of pose tabs, and
 * keeps a photo of it as a texture. The chosen background key and the chosen pose are its main
 * state, and a flag tells when the photo no longer matches them. Its click entry points offer
 * sharing, saving, copying a link and opening a QR code.
 */
#pragma once

#include <vector>

#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Profiles/Own/Card/ProfileCardStages.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"

namespace Nimb::Game {

class QRCodeImage;
class RenderUIIntoTextureBehaviour;
class UIUserNameText;

// A card with the player's Pipo and the way to his village, as he sends it to others.
class UIMyProfileSharePresenter : public Component {
public:
    void OnClickShare();
    void OnClickSave();
    void OnClickCopyLink();
    void OnClickOpenQrCode();

    void OnAwake() override;
    void OnEnable() override;
    // Ends the gathered subscriptions together, so that no handler is called on a component that
    // is gone.
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIMyProfileSharePresenter>& record);

private:
    std::vector<ProfileCardBackgroundKey> ListBackgrounds() const;
    void ShowBackgrounds();
    void ShowPoses();
    ListViewItem* OnGetItemByIndex(ListView& list, int index);
    void HandleOnSelectProfileCard(ProfileCardBackgroundKey key);
    void HandleOnSelectPose(int index);
    // Shows what is chosen by then, however often that changes meanwhile.
    void TakePhoto();
    Task<> TakePhotoAsync();
    Task<> OpenQrCodeAsync();
    std::string Link() const;
    // The caller owns the texture that comes back.
    Owned<Texture2D> Capture() const;

    Handle<ListView> _listView;
    Handle<Framework::UIElementTabButtonGroup> _poseTabGroup;
    Handle<RawImage> _mypoImage;
    Handle<QRCodeImage> _qrCodeImage;
    Handle<UIUserNameText> _nameText;
    Handle<RenderUIIntoTextureBehaviour> _renderUIIntoTexture;
    Handle<ProfileCardPoseSettings> _poseSettings;
    // The pointers from here to _container are borrowed and null until they are set from outside.
    const UserRecord* _user = nullptr;
    const ProfileCardBackgroundItemTable* _backgroundTable = nullptr;
    const Model::ProfileCardBackgroundInventory* _inventory = nullptr;
    const Data::NewProfileCardBackgroundItemRegistry* _newBackgrounds = nullptr;
    PreferenceCollection* _preferences = nullptr;
    TransactionNotifier* _transactionNotifier = nullptr;
    GameEventBus* _gameEventBus = nullptr;
    Framework::PopupOpener* _popupOpener = nullptr;
    Framework::UIItemSimpleTooltipOpener* _itemSimpleTooltipOpener = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::ILoadingFlag* _loadingFlag = nullptr;
    Container* _container = nullptr;

    std::vector<ProfileCardBackgroundKey> _profileCardBackgroundKeys;
    ProfileCardBackgroundKey _selectedProfileCardKey;
    ProfileCardPoseSettings::ProfilePose _currentPose;
    Owned<ProfileCardStages> _stages;
    // Replacing it lets go of the former photo, so no plain reference to the texture may outlast a
    // new one.
    Owned<Texture2D> _currentImage;
    // Something else was chosen, or put on, since the last photo.
    bool _isPhotoStale = false;
    // Two flows, so that a photo in progress and something being opened are tracked apart.
    OneFlow _photographing, _opening;
    Subscriptions _subscriptions;
};

}
