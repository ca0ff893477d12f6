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
    void HandleOnClickSound(bool isOn) {
        _musicVolumeSlider->Interactable = isOn;
        _effectVolumeSlider->Interactable = isOn;
    }

    static void Describe(ComponentRecord<UIOptionsPopup>& record) {
        record.Field<&UIOptionsPopup::_titleText>();
        record.Field<&UIOptionsPopup::_pages>().With(
            States{{{"Sound", {"_soundToggle", "_musicVolumeSlider", "_effectVolumeSlider"}},
                    {"Game", {"_villageNameInput", "_powerSavingToggle", "_cameraRotationToggle"}},
                    {"Notices", {"_eventNoticeToggle", "_nightNoticeToggle"}}}});
        record.Field<&UIOptionsPopup::_soundToggle>();
        record.Field<&UIOptionsPopup::_musicVolumeSlider>();
        record.Field<&UIOptionsPopup::_effectVolumeSlider>();
        record.Field<&UIOptionsPopup::_villageNameInput>();
        record.Field<&UIOptionsPopup::_powerSavingToggle>();
        record.Field<&UIOptionsPopup::_cameraRotationToggle>();
        record.Field<&UIOptionsPopup::_eventNoticeToggle>();
        record.Field<&UIOptionsPopup::_nightNoticeToggle>();
        record.Operation("HandleOnClickSound", &UIOptionsPopup::HandleOnClickSound);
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
