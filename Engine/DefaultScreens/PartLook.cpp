/*
 * Keeps a table that leads from a component type to its look, gathers when the objects of a
 * section are shown, and writes labels. The table and the translation function are global and
 * filled by registration objects. Both sit in function-local statics, so they exist before
 * whichever static object registers first.
 */
#include "Engine/DefaultScreens/PartLook.h"

#include <algorithm>
#include <typeindex>
#include <unordered_map>

#include "Engine/DefaultScreens/FieldName.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/UIText.h"

namespace Nimb::Engine {

namespace {

std::unordered_map<std::type_index, PartLook>& Looks() {
    static std::unordered_map<std::type_index, PartLook> looks;
    return looks;
}

TranslateLabel& Translation() {
    static TranslateLabel translation = nullptr;
    return translation;
}

}

// The look of the class itself wins, then the first one found among Bases, so their order decides.
const PartLook* PartLook::Find(const ComponentClass& componentClass) {
    const auto find = [](const std::type_info* type) -> const PartLook* {
        const auto found = Looks().find(*type);
        return found == Looks().end() ? nullptr : &found->second;
    };
    if (const PartLook* own = find(componentClass.Type)) return own;
    for (const std::type_info* base : componentClass.Bases) {
        if (const PartLook* look = find(base)) return look;
    }
    return nullptr;
}

void PartLook::Register(const std::type_info& type, PartLook look) { Looks().insert_or_assign(type, look); }

// An object named by states 0 and 2 of three gets {true, false, true}. It is listed once, where it
// was first met, even when several names lead to it.
std::vector<StateObject> ObjectsOf(const States& states, const ISectionParts& section) {
    std::vector<StateObject> objects;
    for (std::size_t state = 0; state < states.All.size(); ++state) {
        for (const std::string& name : states.All[state].Shown) {
            for (SceneObject* object : section.Find(name)) {
                auto known = std::ranges::find(objects, object, &StateObject::Object);
                if (known == objects.end()) {
                    known = objects.insert(known, {object, std::vector<bool>(states.All.size())});
                }
                known->IsShown[state] = true;
            }
        }
    }
    return objects;
}

// Without a translation, "$shop.buy" is written from its "buy". A key without a dot is taken
// whole, because npos + 1 is 0.
void WriteLabel(UIText& text, const std::string& label) {
    if (!label.starts_with('$')) {
        text.Text = label;
    } else if (Translation()) {
        Translation()(text, label);
    } else {
        // The last part of a key says what it is about.
        text.Text = SentenceOf(WordsOf(label.substr(label.rfind('.') + 1)));
    }
}

RegisterTranslation::RegisterTranslation(TranslateLabel translate) { Translation() = translate; }

}
