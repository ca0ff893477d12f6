/*
 * Reads from names, types and notes what the fields and operations of a class mean for its
 * section. The constructor splits each name into words and a stem, and members with related stems
 * belong together: a text to its button, a click to its control, a part to its root. Fields come
 * before operations in the list, and several searches take the first match, so the order in which
 * a class describes its members has an effect.
 */
#include "Engine/DefaultScreens/SectionMembers.h"

#include <algorithm>
#include <array>

#include "Engine/DefaultScreens/FieldName.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/ScrollRect.h"

namespace Nimb::Engine {

using Controls::ButtonRole;

namespace {

// Compares whole words, so "no" is not found in "note".
bool HasAny(const std::vector<std::string>& words, std::initializer_list<std::string_view> wanted) {
    return std::ranges::any_of(words,
                               [&](const auto& word) { return std::ranges::find(wanted, word) != wanted.end(); });
}

ButtonRole RoleByWords(const std::vector<std::string>& words) {
    // The order of the groups decides: "cancel" and "delete" together are quiet. These two groups
    // count anywhere in the name, the side ways below only at its end, so "save settings" is quiet
    // while "settings save" is primary.
    if (HasAny(words, {"back", "cancel", "close", "copy", "decline", "edit", "exit", "later", "no", "skip"}))
        return ButtonRole::Quiet;
    if (HasAny(words, {"delete", "discard", "leave", "logout", "remove", "withdraw"})) return ButtonRole::Danger;
    // Side ways, which never are what a screen is for.
    if (EndsWithAny(words, {"detail", "filter", "guide", "help", "history", "info", "lineup", "list", "options",
                            "probability", "refresh", "settings", "sort"})) {
        return ButtonRole::Quiet;
    }
    return ButtonRole::Primary;
}

// Whoever sees one of these came here for it.
bool IsMainWord(const std::vector<std::string>& words) {
    // Only weighs primary actions against each other in RoleOf. It does not change what group a
    // name falls into.
    return HasAny(words, {"accept", "apply", "build", "buy", "claim", "confirm", "ok", "purchase", "receive", "save",
                          "start", "yes"});
}

// Shown in place of the others, so it takes nothing from them.
bool StandsAlone(const std::vector<std::string>& words) { return HasAny(words, {"single"}); }

bool HoldsControl(const SectionMember& member) {
    return member.Holds<Button>() || member.Holds<Toggle>() || member.Holds<Slider>() || member.Holds<InputField>();
}

}

bool SectionMember::IsClick() const {
    // The words handle, buy, click are a click. Buy, click are not, as the first word is missing.
    return Operation && !Words.empty() && (Words[0] == "handle" || Words[0] == "on") && HasAny(Words, {"click"});
}

bool SectionMember::IsTemplate() const {
    return EndsWithAny(Words, {"original", "originals", "prefab", "prefabs", "template", "templates"});
}

std::string SectionMember::Caption() const {
    const auto* label = Notes().Find<Label>();
    if (label) return label->Text;
    // Works on a copy, since the stem is still needed for matching. Closing words that only tell
    // the kind of number are dropped, but one word stays: "gold amount" becomes gold, and "amount"
    // alone is kept.
    std::vector<std::string> words = Stem;
    while (words.size() > 1 && EndsWithAny(words, {"amount", "rate", "value"})) words.pop_back();
    return SentenceOf(words);
}

bool IsClosing(const SectionMember& member) {
    // Only a stem of this one word counts, so an action that closes something in particular is no
    // way out of the section.
    return member.Stem.size() == 1 && EndsWithAny(member.Stem, {"close", "exit", "x"});
}

bool IsTitle(const SectionMember& member) { return EndsWithAny(member.Stem, {"header", "title"}); }

bool HasPicture(const ComponentClass& shown) {
    // Goes by the names of the fields alone, whatever their types are.
    return std::ranges::any_of(shown.Fields.Fields, [](const RecordField& field) {
        return HasAny(WordsOf(field.Name), {"face", "icon", "image", "photo", "picture", "portrait", "thumbnail"});
    });
}

SectionMembers::SectionMembers(const ComponentClass& described) {
    for (const RecordField& field : described.Fields.Fields) {
        // Members point into the description of the class, which must outlive them.
        _members.push_back({.Field = &field, .Words = WordsOf(field.Name), .Stem = StemOf(field.Name)});
    }
    for (const ComponentOperation& operation : described.Operations) {
        // A class may describe an operation of its base anew.
        if (described.FindOperation(operation.Name) != &operation) continue;
        _members.push_back({.Operation = &operation, .Words = WordsOf(operation.Name), .Stem = StemOf(operation.Name)});
    }
}

SectionMember* SectionMembers::Find(std::string_view name) {
    // Compares the full name as it is written, including a leading underscore.
    const auto found = std::ranges::find(_members, name, &SectionMember::Name);
    return found == _members.end() ? nullptr : &*found;
}

bool SectionMembers::IsRoot(const SectionMember& member) {
    if (member.Holds<ScrollRect>()) return true;
    if (member.IsTemplate() || !(member.Holds<SceneObject>() || member.Holds<RectTransform>())) return false;
    // Either the name says that it holds others, or another field carries its name on. An object
    // of stem "reward" is a root if there is a text "reward amount". Other plain objects do not
    // count for this.
    return EndsWithAny(member.Words, {"area", "container", "content", "group", "holder", "layout", "page", "panel",
                                      "parent", "root", "view"}) ||
           std::ranges::any_of(_members, [&](const SectionMember& other) {
               return &other != &member && other.Field && !other.Holds<SceneObject>() &&
                      BeginsWith(other.Stem, member.Stem);
           });
}

SectionMember* SectionMembers::RootOf(const SectionMember& member) {
    SectionMember* best = nullptr;
    const bool isRoot = IsRoot(member);
    for (SectionMember& root : _members) {
        // Of two roots, the first holds the other.
        if (&root == &member && isRoot) break;
        if (&root == &member || !BeginsWith(member.Stem, root.Stem) || !IsRoot(root)) continue;
        // The closest name wins: "reward list title" goes to "reward list" and not to "reward". Of
        // equally long stems the later one is taken.
        if (!best || root.Stem.size() >= best->Stem.size()) best = &root;
    }
    return best;
}

SectionMember* SectionMembers::ControlOf(const SectionMember& operation) {
    // The note decides alone. If its field does not exist the result is null, and no control is
    // guessed from the stem.
    if (const auto* caller = operation.Notes().Find<CalledBy>()) return Find(caller->Field);
    const auto found = std::ranges::find_if(_members, [&](const SectionMember& member) {
        return operation.IsClick() && HoldsControl(member) && member.Stem == operation.Stem;
    });
    return found == _members.end() ? nullptr : &*found;
}

SectionMember* SectionMembers::ButtonOf(const SectionMember& text) {
    const auto found = std::ranges::find_if(_members, [&](const SectionMember& member) {
        // A click without a parameter also counts as a button, as there may be no field for it.
        // One with a parameter needs a value that a plain button cannot give.
        const bool isButton = member.Holds<Button>() || (member.IsClick() && !member.Operation->Parameter);
        return isButton && !member.Notes().Find<LeftOut>() && member.Stem == text.Stem;
    });
    return found == _members.end() ? nullptr : &*found;
}

bool SectionMembers::IsAction(const SectionMember& member) {
    if (member.Notes().Find<LeftOut>() || IsClosing(member)) return false;
    // Many buttons are components of their own.
    const bool isButton = member.Field && EndsWithAny(member.Words, {"button"});
    // A click that has a control already is left out here, so that a button and its operation are
    // one action and not two.
    return isButton || member.Holds<Button>() ||
           (member.IsClick() && !member.Operation->Parameter && !ControlOf(member));
}

ButtonRole SectionMembers::RoleOf(const SectionMember& action) {
    // Words that make an action quiet or dangerous are final. Of the remaining actions one is
    // chosen as primary and the others step back, apart from those that stand alone.
    const ButtonRole own = RoleByWords(action.Stem);
    if (own != ButtonRole::Primary || StandsAlone(action.Stem)) return own;
    const SectionMember* main = nullptr;
    for (const SectionMember& member : _members) {
        if (!IsAction(member) || StandsAlone(member.Stem)) continue;
        if (RoleByWords(member.Stem) != ButtonRole::Primary) continue;
        // The first action leads until one with a main word comes, and that one stays. Of open,
        // buy and claim, buy is primary and the other two are quiet.
        if (!main || (IsMainWord(member.Stem) && !IsMainWord(main->Stem))) main = &member;
    }
    // Compares addresses, so the action must be a member from this list and not a copy.
    return main == &action ? ButtonRole::Primary : ButtonRole::Quiet;
}

bool SectionMembers::IsSwitched(const std::string& name) const {
    // Looks through the states of each member, as the note may stand on another one than the
    // member it shows.
    return std::ranges::any_of(_members, [&](const SectionMember& member) {
        const auto* states = member.Notes().Find<States>();
        return states && std::ranges::any_of(states->All, [&](const States::State& state) {
                   return std::ranges::find(state.Shown, name) != state.Shown.end();
               });
    });
}

bool SectionMembers::IsForWhole(const SectionMember& operation, SectionShape shape) {
    if (shape == SectionShape::Page || shape == SectionShape::Dialog) return false;
    // The section would disappear with it.
    if (IsSwitched(operation.Name())) return false;
    if (operation.Stem.empty()) return true;
    const bool isCell = shape == SectionShape::Row || shape == SectionShape::Tile;
    // With exactly one action, a tap anywhere on the cell can only mean that one. With two it
    // would be unclear.
    return isCell && std::ranges::count_if(_members, [&](const auto& member) { return IsAction(member); }) == 1;
}

}
