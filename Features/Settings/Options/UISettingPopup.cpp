/*
 * Runs the settings popup: its tabs, the game options and the way to the credits. OnStart connects
 * the tabs and then shows the stored settings; the sound, language and notification parts of the
 * same class are defined in their own files. Game option clicks move the switch and store the
 * preference straight away, and some also tell other services. Describe makes the fields, services
 * and handlers known to the engine.
 */
#include "Features/Settings/Options/UISettingPopup.h"

#include "Data/Preferences/PreferenceCollection.h"
#include "Engine/Interface/Slider.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Settings/Options/NotificationConsents.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Game/Accounts/SettingsWraps.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Events/GameEventBus.h"
#include "World/Graphics/Settings/SceneLightDeactivateFlag.h"

namespace Nimb::Game {

void UISettingPopup::OnStart() {
    // The subscription is kept in _tabs, as its callback uses this popup.
    _tabs = _mainTabButtonGroup->OnSelectTab.Subscribe([this](int type) { HandleOnTogglePanel(type); });
    // The first panel shows at once, without an animation; the states below are set the same way.
    _mainFSMController->SetStateWithoutTransition(0);
    ShowGameOptions();
    ShowSound();
    ShowLanguage(CorvishSettingsWrap::CurrentLanguage());
    ShowNotifications();
    // Without an injected opener there is nothing to open, so the button is hidden.
    _creditsButton->SetActive(static_cast<bool>(_uiCreditsPanelOpener));
}

// Goes through the tab group rather than straight to the panel, so that the tab buttons follow as
// well.
void UISettingPopup::SelectTab(SettingPopupTabType tab) { _mainTabButtonGroup->SelectTab(static_cast<int>(tab)); }

// The tab number is also the state number of the main controller, so the order of the tabs has to
// match the order of the panel states.
void UISettingPopup::HandleOnTogglePanel(int type) {
    _currentType = static_cast<SettingPopupTabType>(type);
    _mainFSMController->TransitionToState(type);
}

void UISettingPopup::ShowGameOptions() {
    // Here state 1 is on, unlike the three below.
    _autoFrameRateFSMController->SetStateWithoutTransition(_preference->IsAlwaysHighFrameRate.GetOrDefault());
    // These three are on in their first state.
    _powerSavingModeFSMController->SetStateWithoutTransition(!_preference->IsSetPowerSavingMode.GetOrDefault());
    // The negation turns a stored true into state 0 and a stored false into state 1; the click
    // handlers store type == 0 to match.
    _userControlReverseFSMController->SetStateWithoutTransition(!_preference->IsSetUserControlReversed.GetOrDefault());
    _controlModeCameraAutoRotationFSMController->SetStateWithoutTransition(
        !_preference->IsSetControlModeCameraAutoRotation.GetOrDefault());
}

// Type is the state to move to, and 1 stores true.
void UISettingPopup::HandleOnClickAutoFrameRate(int type) {
    _autoFrameRateFSMController->TransitionToState(type);
    _preference->IsAlwaysHighFrameRate.Set(type == 1);
}

void UISettingPopup::HandleOnClickPowerSavingMode(int type) {
    _powerSavingModeFSMController->TransitionToState(type);
    // Stored before the shadows are refreshed, as RefreshShadowQuality is not given the new value.
    _preference->IsSetPowerSavingMode.Set(type == 0);
    _customQualitySettings->RefreshShadowQuality();
}

void UISettingPopup::HandleOnClickUserControlReverse(int type) {
    _userControlReverseFSMController->TransitionToState(type);
    _preference->IsSetUserControlReversed.Set(type == 0);
    // Sends the value just stored, so listeners need not know that state 0 means reversed.
    _gameEventBus->OnUserControlReversedValueChanged(type == 0);
}

// Only stores the choice; no event goes out from here.
void UISettingPopup::HandleOnClickControlModeCameraAutoRotation(int type) {
    _controlModeCameraAutoRotationFSMController->TransitionToState(type);
    _preference->IsSetControlModeCameraAutoRotation.Set(type == 0);
}

void UISettingPopup::HandleOnClickOpenUICreditsPanel() {
    // The opener is optional, so it is tested again here. Its task is not awaited, as nothing in
    // the popup follows from it.
    if (_uiCreditsPanelOpener) _uiCreditsPanelOpener->OpenAsync();
}

// A new switch or slider has to be listed here as well as declared, since these are the fields the
// engine is told of.
void UISettingPopup::DescribeLooks(ComponentRecord<UISettingPopup>& record) {
    using Self = UISettingPopup;
    record.Field<&Self::_mainFSMController>();
    record.Field<&Self::_mainTabButtonGroup>();
    record.Field<&Self::_autoFrameRateFSMController>();
    record.Field<&Self::_powerSavingModeFSMController>();
    record.Field<&Self::_userControlReverseFSMController>();
    record.Field<&Self::_controlModeCameraAutoRotationFSMController>();
    record.Field<&Self::_musicSlider>();
    record.Field<&Self::_seSlider>();
    record.Field<&Self::_totalSoundMuteFSMController>();
    record.Field<&Self::_musicSoundMuteFSMController>();
    record.Field<&Self::_seSoundMuteFSMController>();
    record.Field<&Self::_languageFSMControllers>();
    record.Field<&Self::_allPushNotificationFSMController>();
    record.Field<&Self::_adPushNotificationFSMController>();
    record.Field<&Self::_localPushNotificationFSMController>();
    record.Field<&Self::_nightPushNotificationFSMController>();
    record.Field<&Self::_creditsButton>();
}

// Names are plain strings that do not follow a renamed method. The sound, language and
// notification handlers are listed here too, although their bodies are in other files.
void UISettingPopup::DescribeHandlers(ComponentRecord<UISettingPopup>& record) {
    using Self = UISettingPopup;
    record.Operation("HandleOnClickAutoFrameRate", &Self::HandleOnClickAutoFrameRate);
    record.Operation("HandleOnClickPowerSavingMode", &Self::HandleOnClickPowerSavingMode);
    record.Operation("HandleOnClickUserControlReverse", &Self::HandleOnClickUserControlReverse);
    record.Operation("HandleOnClickControlModeCameraAutoRotation", &Self::HandleOnClickControlModeCameraAutoRotation);
    record.Operation("HandleOnClickTotalSoundMute", &Self::HandleOnClickTotalSoundMute);
    record.Operation("HandleOnClickMusicSoundMute", &Self::HandleOnClickMusicSoundMute);
    record.Operation("HandleOnClickSESoundMute", &Self::HandleOnClickSESoundMute);
    record.Operation("HandleOnClickLanguageButton", &Self::HandleOnClickLanguageButton);
    record.Operation("HandleOnClickAllPushNotificationButton", &Self::HandleOnClickAllPushNotificationButton);
    record.Operation("HandleOnClickAdPushNotificationButton", &Self::HandleOnClickAdPushNotificationButton);
    record.Operation("HandleOnClickNightPushNotificationButton", &Self::HandleOnClickNightPushNotificationButton);
    record.Operation("HandleOnClickLocalPushNotificationButton", &Self::HandleOnClickLocalPushNotificationButton);
    record.Operation("HandleOnClickOpenUICreditsPanel", &Self::HandleOnClickOpenUICreditsPanel);
}

void UISettingPopup::Describe(ComponentRecord<UISettingPopup>& record) {
    using Self = UISettingPopup;
    DescribeLooks(record);
    // The credits opener is the one that this code tests before use; the rest are taken to be
    // there.
    record.Injects<&Self::_soundPlayer, &Self::_commonPopupOpener, &Self::_alert, &Self::_preference,
                   &Self::_customQualitySettings, &Self::_gameEventBus, &Self::_consents, &Self::_sceneLoader,
                   &Self::_uiCreditsPanelOpener>();
    DescribeHandlers(record);
}

namespace {
// Constructing this object registers the component; it is not used by name anywhere else.
const RegisterComponent<UISettingPopup> registeredUISettingPopup;
}

}
