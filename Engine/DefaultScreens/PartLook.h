#pragma once

#include <string>
#include <vector>

#include "Engine/DefaultScreens/Fwd.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Engine {

// Where a part stands in its section, whatever the order of the fields.
enum class PartPlace { Title, Tabs, Icon, Picture, Text, Value, Control, Area, Section, Mark, Action, Own };
constexpr int PartPlaceCount = static_cast<int>(PartPlace::Own) + 1;

// What a section looks like: a whole page, a popup, a card within these, a row of a list, a tile of a grid, the inside
// of a control, or a place in the world.
enum class SectionShape { Page, Dialog, Card, Row, Tile, Control, World };
constexpr bool IsCompact(SectionShape shape) {
    return shape == SectionShape::Row || shape == SectionShape::Tile || shape == SectionShape::Control;
}

struct PartPlan {
    // Of the object to make, and of its field.
    std::string Name;
    // What the player reads on it.
    std::string Label;
    const Notes& Notes;
    SectionShape Shape;
    Transform& Parent;
    // For buttons.
    Controls::ButtonRole Role = Controls::ButtonRole::Quiet;
};

// The objects of a finished section.
struct ISectionParts {
    virtual ~ISectionParts() = default;
    // By the name of the field or operation that they were made for.
    virtual std::vector<SceneObject*> Find(std::string_view name) const = 0;
};

// How a class of components is shown in default screens. Classes without one are shown by what they require, and after
// that by their fields.
struct PartLook {
    PartPlace Place;
    Component& (*Make)(const PartPlan& plan);
    // Once the section is complete. May be null.
    void (*Finish)(Component& part, const Notes& notes, const ISectionParts& section) = nullptr;
    // Where the name of the field has a say in the place. May be null.
    PartPlace (*PlaceByName)(std::string_view name) = nullptr;

    // Also that of a base class. Null when there is none.
    static const PartLook* Find(const ComponentClass& componentClass);
    static void Register(const std::type_info& type, PartLook look);
};

template <class T>
struct RegisterPartLook {
    explicit RegisterPartLook(PartLook look) { PartLook::Register(typeid(T), look); }
};

// What States say of one object.
struct StateObject {
    SceneObject* Object;
    std::vector<bool> IsShown;
};
std::vector<StateObject> ObjectsOf(const States& states, const ISectionParts& section);

// Writes a text for the player, or has the translation of a key follow the language.
void WriteLabel(UIText& text, const std::string& label);
using TranslateLabel = void (*)(UIText& text, const std::string& key);
struct RegisterTranslation {
    explicit RegisterTranslation(TranslateLabel translate);
};

}
