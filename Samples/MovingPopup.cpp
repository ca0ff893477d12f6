/*
 * A popup fills its four texts with fixed sample values when it starts and closes on either
 * answer. Describe names the text handles and the two click operations to the engine, and the
 * registration at the end makes the popup known as a screen.
 */
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Screens/Popups/PopupExits.h"

// A question with a price and its answers.
namespace Nimb::Samples {

using namespace Engine;

namespace {

class UIMovingPopup : public Component {
public:
    void OnStart() override {
        _titleText->Text = "Move to Harbour Street?";
        _messageText->Text = "The new house has a view of the sea and room for a piano. The neighbours help to carry.";
        _priceText->Text = "1,200";
        _travelTimeText->Text = "2 h 30 min";
    }
    // Both answers end in Close and differ in nothing else.
    void HandleOnClickMove() { Close(); }
    void HandleOnClickLater() { Close(); }

    static void Describe(ComponentRecord<UIMovingPopup>& record) {
        using Self = UIMovingPopup;
        record.Fields<&Self::_titleText, &Self::_messageText, &Self::_priceText, &Self::_travelTimeText>();
        record.Operations<&Self::HandleOnClickMove, &Self::HandleOnClickLater>();
    }

private:
    // The way out starts from the popup's own object, so it closes the popup around it without
    // keeping a handle to it.
    void Close() { Framework::PopupUtils::ExitNearestPopupAsync(Owner()); }

    Handle<UIText> _titleText;
    Handle<UIText> _messageText;
    Handle<UIText> _priceText;
    Handle<UIText> _travelTimeText;
};

const RegisterScreen<UIMovingPopup> registeredUIMovingPopup("UIMovingPopup");

}

}
