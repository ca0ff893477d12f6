/*
 * A settings popup shows its controls on three pages and gives some of them sample values at the
 * start. Describe ties the handles, the pages and the sound operation to the engine. Nothing is
 * stored: the sound toggle only locks or frees the two volume sliders.
 */
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/DefaultScreens/TabPages.h"
#include "Engine/Interface/InputField.h"
#include "Engine/Interface/Slider.h"
#include "Engine/Interface/Toggle.h"
#include "Engine/Interface/UIText.h"

// Settings on several pages.
namespace Nimb::Samples {

using namespace Engine;

namespace {

class UIOptionsPopup : public Component {
public:
    void OnStart() override {
        _titleText->Text = "Settings";
        _soundToggle->SetIsOn(true);
        _musicVolumeSlider->SetValue(0.6f);
        _effectVolumeSlider->SetValue(0.85f);
    }
    // The sliders keep their values while they are locked, so 0.6 for the music is still there
    // when the sound comes back on.
    void HandleOnClickSound(bool isOn) {
        _musicVolumeSlider->Interactable = isOn;
        _effectVolumeSlider->Interactable = isOn;
    }

    static void Describe(ComponentRecord<UIOptionsPopup>& record) {
        using Self = UIOptionsPopup;
        record.Fields<&Self::_titleText>();
        // Each page lists its controls by the names of the fields below, as text. A field that is
        // renamed must be renamed here too, since the compiler does not compare them.
        record.Field<&Self::_pages>().With(
            States{{{"Sound", {"_soundToggle", "_musicVolumeSlider", "_effectVolumeSlider"}},
                    {"Game", {"_villageNameInput", "_powerSavingToggle", "_cameraRotationToggle"}},
                    {"Notices", {"_eventNoticeToggle", "_nightNoticeToggle"}}}});
        record.Fields<&Self::_soundToggle, &Self::_musicVolumeSlider, &Self::_effectVolumeSlider,
                      &Self::_villageNameInput, &Self::_powerSavingToggle, &Self::_cameraRotationToggle,
                      &Self::_eventNoticeToggle, &Self::_nightNoticeToggle>();
        record.Operations<&Self::HandleOnClickSound>();
    }

private:
    Handle<UIText> _titleText;
    Handle<TabPages> _pages;
    Handle<Toggle> _soundToggle;
    Handle<Slider> _musicVolumeSlider;
    Handle<Slider> _effectVolumeSlider;
    Handle<InputField> _villageNameInput;
    Handle<Toggle> _powerSavingToggle;
    Handle<Toggle> _cameraRotationToggle;
    Handle<Toggle> _eventNoticeToggle;
    Handle<Toggle> _nightNoticeToggle;
};

const RegisterScreen<UIOptionsPopup> registeredUIOptionsPopup("UIOptionsPopup");

}

}
