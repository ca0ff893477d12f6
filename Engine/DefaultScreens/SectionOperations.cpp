/*
 * Gives the operations of a component something that calls them. MakeOperation prefers a control
 * that the component already has as a field, and otherwise makes one by the type of the
 * operation's parameter, a row of choices, or a section that is tapped as a whole. Each way ends
 * in Bind, which stores the call on the parts held in Parts, so these must be set first.
 */
#include "Engine/DefaultScreens/ScreenFrames.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/DefaultScreens/SectionFiller.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/MadeButtons.h"

// The controls that call the operations of a component.
namespace Nimb::Engine {

void SectionFiller::MakeOperation(SectionMember& member) {
    if (SectionMember* control = _members.ControlOf(member)) {
        // The control has to exist before Bind, which goes through its parts.
        Make(*control);
        return Bind(*control, member);
    }
    if (!member.IsClick()) return;
    if (const auto* choices = member.Notes().Find<Choices>()) return AddChoices(member, choices->Labels);
    const std::type_info* parameter = member.Operation->Parameter;
    const ComponentClass* control = nullptr;
    if (!parameter) {
        if (_members.IsForWhole(member, _section.Shape)) return MakeTappable(member);
        control = &ComponentClass::Of<Button>();
    } else if (*parameter == typeid(bool) || *parameter == typeid(int)) {
        control = &ComponentClass::Of<Toggle>();
    } else if (*parameter == typeid(float)) {
        control = &ComponentClass::Of<Slider>();
    } else if (*parameter == typeid(std::string)) {
        control = &ComponentClass::Of<InputField>();
    } else {
        // Operations with other types of parameters get no control.
        return;
    }
    member.Parts = {MakeByLook(member, *control, *PartLook::Find(*control))};
    Bind(member, member);
}

void SectionFiller::MakeTappable(SectionMember& member) {
    SceneObject& object = *_section.Object;
    auto* graphic = object.GetComponent<Graphic>();
    Button& button = object.GetOrAddComponent<Button>();
    button.TargetGraphic = graphic;
    // Without a graphic the object has nothing that a finger can hit, so a touch area takes its
    // place.
    if (!graphic) object.AddComponent<TouchArea>();
    Controls::OnButtonMade()(button);
    member.Parts = {&button};
    member.Objects = {&object};
    Bind(member, member);
}

void SectionFiller::AddChoices(SectionMember& member, const std::vector<std::string>& labels) {
    const PartPlan plan = PlanOf(member, PartPlace::Control);
    EvenRows& rows = Sections::AddActions(plan.Parent);
    rows.SmallestWidth = 180;
    Keep(member, rows, plan.Parent);
    for (std::size_t i = 0; i < labels.size(); ++i) {
        Button& button = Controls::AddButton(plan.Name, rows.GetTransform(), "", Controls::ButtonRole::Quiet);
        WriteLabel(*button.GetComponentInChildren<UIText>(Inactive::Included), labels[i]);
        // Parts holds just the present button, so that Bind keeps the argument given here. Three
        // labels thus store 0, 1 and 2, and afterwards only the last button remains in Parts.
        member.Parts = {&button};
        Bind(member, member, static_cast<int>(i));
    }
}

// Stores one call for each part of the caller, on the event that fits its kind. A single part
// keeps the argument that was passed in; with several parts and a parameter, the third part gets
// 2.
void SectionFiller::Bind(SectionMember& caller, const SectionMember& operation, OperationArgument argument) {
    const std::string& name = operation.Name();
    for (std::size_t i = 0; i < caller.Parts.size(); ++i) {
        // Several buttons of one operation tell it their places.
        if (caller.Parts.size() > 1 && operation.Operation->Parameter) argument = static_cast<int>(i);
        const StoredCall call{_component, name, argument};
        Object* part = caller.Parts[i];
        if (auto* button = dynamic_cast<Button*>(part)) {
            button->OnClick.Stored.push_back(call);
        } else if (auto* toggle = dynamic_cast<Toggle*>(part)) {
            toggle->OnValueChanged.Stored.push_back(call);
        } else if (auto* slider = dynamic_cast<Slider*>(part)) {
            slider->OnValueChanged.Stored.push_back(call);
        } else if (auto* field = dynamic_cast<InputField*>(part)) {
            // Text is passed on when editing ends, not at each change.
            field->OnEndEdit.Stored.push_back(call);
        } else {
            // Such a part is reported and the loop goes on with the others.
            Report(operation, "is called by something that no finger moves");
        }
    }
}

}
