#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Theme.h"
#include "Framework/Screens/Inputs/UIInputPopup.h"

namespace Nimb::Framework {

// Within another screen it is the field alone, since that screen has buttons of its own.
class InputPopupLook {
public:
    static Component& Make(const PartPlan& plan) {
        Transform& column = Controls::AddColumn(plan.Name, plan.Parent).GetTransform();
        auto& input = column.Owner().AddComponent<UIInputPopup>();
        InputField& field = Controls::AddInputField("Field", column, "");
        input._inputField = field;
        // So that it stands out from the card.
        if (plan.Shape == SectionShape::Card) field.GetComponent<UIImage>()->Color = Theme::Current().Panel;
        UIText& text = *field.TextGraphic;
        input._banAlertText = Controls::AddText("BannedWords", text.GetTransform(), "");
        input._banAlertText->Style = text.Style;
        input._byteMessageText = Controls::AddText("Length", column, "", Controls::TextRole::Small);
        return input;
    }
};

namespace {
const RegisterPartLook<UIInputPopup> lookOfUIInputPopup({PartPlace::Control, &InputPopupLook::Make});
}

}
