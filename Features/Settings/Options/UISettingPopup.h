/*
 * Declares a settings popup that keeps one current tab and deals with game options, sound,
 * language and notifications. The handlers take plain ints, while the private methods below them
 * partly work with typed values such as NimbLanguage and NotificationKind. Language and
 * notification changes are declared as tasks, the other changes as plain calls. The visible parts
 * are held by handles, and the services by pointers that start out null.
 */
#pragma once

#include <vector>

#include "Base/Types/PlayerTypes.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Settings/Fwd.h"
#include "Game/Openers/Screens.h"

namespace Nimb::Data {
class PreferenceCollection;
}
namespace Nimb::Engine {
class Slider;
}

namespace Nimb::Game {

// A scoped enum declared without a type has int beneath it, so it can be passed by value here
// before its definition is known.
enum class NotificationKind;

// The options of the game on four tabs. Switches call with the state that they are to have.
class UISettingPopup : public Component {
public:
    // Also called from outside: SettingsPopupOpener waits a frame after opening and then picks a
    // tab with it.
    void SelectTab(SettingPopupTabType tab);

    void HandleOnTogglePanel(int type);
    void HandleOnClickAutoFrameRate(int type);
    void HandleOnClickPowerSavingMode(int type);
    void HandleOnClickUserControlReverse(int type);
    void HandleOnClickControlModeCameraAutoRotation(int type);

    void HandleOnClickTotalSoundMute(int type);
    void HandleOnClickMusicSoundMute(int type);
    void HandleOnClickSESoundMute(int type);

    void HandleOnClickLanguageButton(int type);

    void HandleOnClickAllPushNotificationButton(int type);
    void HandleOnClickAdPushNotificationButton(int type);
    void HandleOnClickNightPushNotificationButton(int type);
    void HandleOnClickLocalPushNotificationButton(int type);

    void HandleOnClickOpenUICreditsPanel();

    void OnStart() override;
    static void Describe(ComponentRecord<UISettingPopup>& record);

private:
    using States = Handle<Framework::SimpleFSMController>;

    void ShowGameOptions();
    void ShowSound();
    // The bus is given by name together with its controller and slider, so one method can serve
    // several buses. The total mute has a controller but no slider among the fields.
    void ShowBus(const char* bus, const States& isOn, Slider& volume);
    void SwitchBus(const char* bus, const States& isOn, Slider& volume, int type);
    void ShowLanguage(NimbLanguage language);
    Task<> ChangeLanguageAsync(NimbLanguage language);
    void ShowNotifications();
    void ChangeNotifications(NotificationKind kind, int type);
    Task<> ChangeNotificationsAsync(NotificationKind kind, bool agrees);

    static void DescribeLooks(ComponentRecord<UISettingPopup>& record);
    static void DescribeHandlers(ComponentRecord<UISettingPopup>& record);

    States _mainFSMController;
    Handle<Framework::UIElementTabButtonGroup> _mainTabButtonGroup;
    States _autoFrameRateFSMController, _powerSavingModeFSMController, _userControlReverseFSMController,
        _controlModeCameraAutoRotationFSMController;
    Handle<Slider> _musicSlider, _seSlider;
    States _totalSoundMuteFSMController, _musicSoundMuteFSMController, _seSoundMuteFSMController;
    std::vector<States> _languageFSMControllers;
    States _allPushNotificationFSMController, _adPushNotificationFSMController, _localPushNotificationFSMController,
        _nightPushNotificationFSMController;
    Handle<SceneObject> _creditsButton;

    Framework::SoundPlayer* _soundPlayer = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    Framework::Alert* _alert = nullptr;
    Data::PreferenceCollection* _preference = nullptr;
    CustomQualitySettings* _customQualitySettings = nullptr;
    Model::GameEventBus* _gameEventBus = nullptr;
    NotificationConsents* _consents = nullptr;
    Base::IGameSceneLoader* _sceneLoader = nullptr;
    // May be absent, unlike the plain pointers above, so it has to be tested before use.
    Optional<ICreditsPanelOpener> _uiCreditsPanelOpener;

    SettingPopupTabType _currentType = SettingPopupTabType::Game;
    // A Subscription ends when it is destroyed, so this one lasts no longer than the popup.
    Subscription _tabs;
    OneFlow _changing;
};

}
