/*
 * Lets the player choose the language in the settings popup, as a part of UISettingPopup. A click
 * is turned from a button number into a language, confirmed in a popup, stored, sent to the
 * account service and followed by an app restart. The three helpers translate between buttons,
 * languages and text keys.
 */
#include "Base/Scenes/IGameSceneLoader.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Settings/Options/UISettingPopup.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Accounts/SettingsWraps.h"
#include "Game/Popups/CommonPopupOpener.h"

namespace Nimb::Game {

namespace {

// The numbers are both the click argument and the state of the language controllers, so 2 means
// Japanese in both.
enum LanguageButton { English, Korean, Japanese };

LanguageButton ButtonOf(NimbLanguage language) {
    if (language == NimbLanguage::En) return English;
    // A language that is neither English nor Japanese shows as Korean.
    return language == NimbLanguage::Ja ? Japanese : Korean;
}

NimbLanguage LanguageOf(int button) {
    if (button == Japanese) return NimbLanguage::Ja;
    // An unknown button number falls back to English.
    return button == Korean ? NimbLanguage::Ko : NimbLanguage::En;
}

ClientTextKey NameOf(NimbLanguage language) {
    if (language == NimbLanguage::Ja) return SettingsPopupTextKeys::Language_Ja;
    return language == NimbLanguage::Ko ? SettingsPopupTextKeys::Language_Ko : SettingsPopupTextKeys::Language_En;
}

}

void UISettingPopup::ShowLanguage(NimbLanguage language) {
    // All controllers get the same state, the number of the chosen button.
    for (const States& button : _languageFSMControllers) button->SetStateWithoutTransition(ButtonOf(language));
}

void UISettingPopup::HandleOnClickLanguageButton(int type) {
    const NimbLanguage language = LanguageOf(type);
    // Choosing the current language again would only cost a needless restart.
    if (language == CorvishSettingsWrap::CurrentLanguage()) return;
    _changing.Run([this, language] { return ChangeLanguageAsync(language); });
}

Task<> UISettingPopup::ChangeLanguageAsync(NimbLanguage language) {
    constexpr float changeLanguagePopupSubDescriptionFontSize = 50;
    const Task<bool> answer =
        _commonPopupOpener->Open(SettingsPopupTextKeys::AskChangeLanguage_Title)
            .ShowDescription(Format(SettingsPopupTextKeys::AskChangeLanguage_Desc, EnumName(language)))
            .ShowSubDescription(NameOf(language), changeLanguagePopupSubDescriptionFontSize, language)
            .ShowActionButtonWithClose(TermTextKeys::Yes, TermTextKeys::No)
            .WaitAsync();
    // The buttons have not moved yet, so a no leaves nothing to undo.
    if (!co_await IfAlive(*this, answer)) co_return;
    CorvishSettingsWrap::SetCurrentLanguage(language);
    // The device keeps it, whatever the account service says, and also when the player closes the popup meanwhile.
    Base::IGameSceneLoader& sceneLoader = *_sceneLoader;
    co_await CorvishSettingsWrap::UpdateSettingsAsync();
    // The popup may be gone after the wait. Only its buttons depend on it; the restart happens
    // either way.
    if (IsAlive()) ShowLanguage(language);
    sceneLoader.RestartApp();
}

}
