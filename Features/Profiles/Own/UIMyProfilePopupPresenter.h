/*
 * Declares the popup that holds the profile, the wardrobe and the share card as tabs. Through one
 * interface it is filled and sent to a tab from outside, through the other it does its last work
 * when the popup exits. Between calls it remembers the tab on show and whether the wardrobe was
 * loaded.
 */
#pragma once

#include <optional>

#include "Engine/Tasks/OneFlow.h"
#include "Features/Profiles/Fwd.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Hud/Profiles/UserProfilePopupOpener.h"
#include "Game/Previews/Pipos/PipoPreviewImage.h"

namespace Nimb::Game {

class MypoCustomizeServant;
class NewProfileCardBackgroundRedDotFlag;
class UIMypoCustomizePresenter;
class UIUserProfileMyPresenter;

// The player's own profile, his wardrobe, and a card of him to share.
class UIMyProfilePopupPresenter : public Component,
                                  public IUIUserProfilePopupInterface,
                                  public Framework::IPopupExitTask {
public:
    // Meant to be called once, since each call subscribes to the tab group and the flag again.
    void LoadContents(UserProfileModelPointer model) override;
    void SelectTab(UserProfileTabType tab) override;
    // Goes through SelectTab, so the looks are saved on the way out as with any other change of
    // tab.
    void HandleOnClickLeaveMypo() { SelectTab(UserProfileTabType::Profile); }
    // The looks are saved behind the popup.
    Task<> RunAsync() override;

    // The handlers capture this, so they have to end with the component.
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIMyProfilePopupPresenter>& record);

private:
    Task<> ChangeContentsAsync(UserProfileTabType tab);
    Task<> SaveLooksAsync();
    void ShowWardrobe();
    void ShowPipo();

    Handle<UIUserProfileMyPresenter> _userProfileMyPresenter;
    Handle<UIMypoCustomizePresenter> _mypoCustomizePresenter;
    // Its states are the tabs.
    Handle<Framework::SimpleFSMController> _changeContentsFSMController;
    Handle<Framework::UIElementTabButtonGroup> _tabGroup;
    Handle<SceneObject> _myProfileShareTabNewDotGO;
    // On the tab that leads to the wardrobe.
    Handle<PipoPreviewImage> _pipo;
    // These services are injected and borrowed; LoadContents already uses some of them.
    MypoCustomizeServant* _mypoCustomizeServant = nullptr;
    Framework::InputIgnoreFlag* _inputIgnoreFlag = nullptr;
    Framework::ILoadingFlag* _loadingFlag = nullptr;
    Framework::CostumeIconRotationStartTimeCache* _costumeIconRotationStartTimeCache = nullptr;
    NewProfileCardBackgroundRedDotFlag* _newProfileCardBackgroundRedDotFlag = nullptr;

    // Empty until the first one is shown.
    std::optional<UserProfileTabType> _currentContents;
    bool _isLoadedMypoCustomizePresenter = false;
    // A change of tab is a flow because leaving the wardrobe waits for the save.
    OneFlow _changing;
    Subscriptions _subscriptions;
};

}
