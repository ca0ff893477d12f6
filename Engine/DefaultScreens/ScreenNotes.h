#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Animation/AnimatorController.h"
#include "Engine/DefaultScreens/Fwd.h"
#include "Engine/Objects/ComponentRecord.h"

// A screen is made from the descriptions of its components, so that most of them say no more than this:
//
//     void UIMailBoxPresenter::Describe(ComponentRecord<UIMailBoxPresenter>& record) {
//         record.Field<&UIMailBoxPresenter::_titleText>();
//         record.Field<&UIMailBoxPresenter::_mailList>().With(MadeOf<UIMailCell>());
//         record.Field<&UIMailBoxPresenter::_emptyNotice>();
//         record.Operation("HandleOnClickReceiveAll", &UIMailBoxPresenter::HandleOnClickReceiveAll);
//     }
//
// and, in the source file of the screen's main component,
//
//     const RegisterScreen<UIMailBoxPresenter, MailBoxPopupInstaller> registered("UIMailBoxPopup");
//
// A field gets the control of its C++ type, and its name says the rest: a title stands at the top, a "...Template" is a
// hidden original, a "...Root" holds the fields named after it. Each operation whose name begins with "HandleOnClick"
// or "OnClick" gets a button, or the button field of the same name. The notes below are for what remains.
namespace Nimb::Engine {

// What the player reads: the text itself, or the key of a translated one, which begins with "$".
struct Label {
    std::string Text;
};

// How many a list of parts holds. Otherwise it is one.
struct ElementCount {
    int Value;
};

// What a list or grid view makes its cells from, in the order of their template indices. Also tells the class behind a
// field that holds a plain scene object or an interface.
struct PartClasses {
    std::vector<const ComponentClass& (*)()> Classes;
};
template <class... Part>
PartClasses MadeOf() {
    return {{&ComponentClass::Of<Part>...}};
}

// The field stays null, or the operation has no button, because its presence would mean something.
struct LeftOut {};

// On an operation: the field that calls it, where their names do not match.
struct CalledBy {
    std::string Field;
};

// On an operation that takes a number: a button for each, which passes its place.
struct Choices {
    std::vector<std::string> Labels;
};

// For what switches between looks: the fields and operations that each state shows. What no state names is always
// shown.
struct States {
    struct State {
        std::string Label;
        std::vector<std::string> Shown;
    };
    std::vector<State> All;
};

// What an animator plays, and which operations that calls.
struct AnimatorSteps {
    std::vector<AnimatorStep> Steps;
};

// What a director tells in this order. A signal with the name of an operation calls it.
struct TimelineSteps {
    std::vector<std::shared_ptr<Marker>> Markers;
};
TimelineSteps Signals(const std::vector<std::string>& names);

// The key of the asset that a field refers to. Settings are found by the name of their class.
struct AssetKey {
    std::string Key;
};

}
