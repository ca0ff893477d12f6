/*
 * Fills a component's empty fields with parts, assets or references to what is already there, and
 * hands its operations over to be connected. Fill makes the members one after another, lets the
 * looks finish what they made, and then tidies the section. A member may be made before its turn,
 * when a text needs its button or a part needs the root it lies in. Sections of one screen share a
 * ScreenWork: its path keeps classes that refer to each other from nesting forever, and its faults
 * collect what could not be filled.
 */
#include "Engine/DefaultScreens/SectionFiller.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "Engine/DefaultScreens/FieldName.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/DefaultScreens/TextPlace.h"

namespace Nimb::Engine {

namespace {

// In a list they are visited one by one, so all of them are there at once.
std::vector<ObjectReference> ReferencesOf(const RecordField& field, void* value) {
    std::vector<ObjectReference> references;
    const auto collect = [&](const ObjectReference& reference) { references.push_back(reference); };
    const ValueType& type = *field.Type;
    const bool isEmptyList = type.Count && type.Count(value) == 0;
    // An empty list has no elements whose references could be visited, so it is first given as
    // many as its note says, or one. With a count of 3, three references come back and three parts
    // are made.
    const auto* count = field.Notes.Find<ElementCount>();
    if (isEmptyList) type.Resize(value, count ? static_cast<std::size_t>(count->Value) : 1);
    type.VisitReferences(value, collect);
    // A list of plain values gets its emptiness back. One with references must keep its size, as
    // they lead into its elements.
    if (isEmptyList && references.empty()) type.Resize(value, 0);
    return references;
}

// Another class of the same looks takes the place of a component.
Component& Replace(Component& made, const ComponentClass& wanted) {
    const auto isMeant = [&](const std::type_info* type) { return *type == *wanted.Type; };
    // A class that is the wanted one, or derived from it, can stay as it is.
    if (isMeant(made.Class().Type) || std::ranges::any_of(made.Class().Bases, isMeant)) return made;
    SceneObject& object = made.Owner();
    Component& better = object.AddComponent(wanted);
    for (const RecordField& field : made.Class().Fields.Fields) {
        const RecordField* same = wanted.Fields.Find(field.Name);
        // Only what both classes have under the same name and type is carried over. Other fields
        // of the new component keep their defaults.
        if (!same || same->Type != field.Type || !field.Type->Assign) continue;
        field.Type->Assign(same->In(dynamic_cast<void*>(&better)), field.In(dynamic_cast<const void*>(&made)));
    }
    // Parts below may refer to the old component, so their references are turned to the new one.
    // This includes inactive parts.
    object.Visit(Inactive::Included, [&](const SceneObject& part) {
        for (Component* component : part.Components()) {
            component->Class().Fields.VisitReferences(dynamic_cast<void*>(component), [&](const ObjectReference& to) {
                if (to.Get() == &made) to.Set(&better);
            });
        }
    });
    // Only now, since its fields are read and its address is compared up to here.
    DestroyImmediate(&made);
    return better;
}

// The control that a component must stand on. Null when it needs none.
const ComponentClass* ControlBelow(const ComponentClass& wanted) {
    // Goes through the requirements in order and into their own requirements, and takes the first
    // with a look that stands apart from the section's object.
    for (const auto requirement : wanted.Requirements) {
        const ComponentClass& required = *requirement();
        const PartLook* look = PartLook::Find(required);
        if (look && look->Place != PartPlace::Own) return &required;
        if (const ComponentClass* below = ControlBelow(required)) return below;
    }
    return nullptr;
}

// Fields of these kinds stay empty without a fault, unless a note gives a key for them.
bool IsContent(const AssetKind& kind) {
    constexpr std::array<std::string_view, 5> names{"Material", "Mesh", "Sprite", "Text", "Texture"};
    return std::ranges::find(names, kind.Name) != names.end();
}

bool IsList(const ComponentClass& wanted) {
    const auto is = [&](const std::type_info& type) {
        return *wanted.Type == type || std::ranges::any_of(wanted.Bases, [&](auto* base) { return *base == type; });
    };
    return is(typeid(ListView)) || is(typeid(GridView));
}

}

// Component, section and work are held by reference, so they must outlive the filler.
SectionFiller::SectionFiller(ScreenWork& work, Component& component, const Section& section)
    : _work(work), _component(component), _section(section), _members(component.Class()) {}

void SectionFiller::Fill() {
    // While it is on the path, a field further down that wants this class gets this component and
    // not a new one.
    _work.Path.push_back(&_component);
    for (SectionMember& member : _members.All()) Make(member);
    // A second round, because Finish may ask for the objects of any member by name, and those must
    // have been made.
    for (SectionMember& member : _members.All()) {
        for (Object* part : member.Parts) {
            auto* component = dynamic_cast<Component*>(part);
            const PartLook* look = component ? PartLook::Find(component->Class()) : nullptr;
            if (look && look->Finish) look->Finish(*component, member.Notes(), *this);
        }
    }
    PutPrimaryActionLast();
    // Last, since a place that is removed can take no more parts.
    _section.Tidy();
    _work.Path.pop_back();
}

// Where thumbs are.
void SectionFiller::PutPrimaryActionLast() {
    const Transform& actions = _section.At(PartPlace::Action);
    for (const SectionMember& member : _members.All()) {
        if (member.Objects.empty() || _members.RoleOf(member) != Controls::ButtonRole::Primary) continue;
        Transform& action = member.Objects[0]->GetTransform();
        // Moves the action only if it stands directly in the place for actions. One that lies in a
        // root of its own keeps its position.
        if (action.Parent() == &actions) action.SetAsLastSibling();
    }
}

std::vector<SceneObject*> SectionFiller::Find(std::string_view name) const {
    // The cast is needed only because Find of the members is not const. An unknown name is noted
    // as a fault and gives an empty list, so the work goes on.
    const SectionMember* member = const_cast<SectionMembers&>(_members).Find(name);
    if (member) return member->Objects;
    _work.Faults.push_back(fmt::format("{} has no {} to show", _component.Class().Name, name));
    return {};
}

void SectionFiller::Make(SectionMember& member) {
    // Marked before anything is made, so that a member which is asked for again on the way is not
    // made twice and two that need each other come to an end. One that is left out counts as made,
    // but has no parts.
    if (std::exchange(member.IsMade, true) || member.Notes().Find<LeftOut>()) return;
    // A member has either a field or an operation, never both.
    member.Field ? FillField(member) : MakeOperation(member);
}

void SectionFiller::FillField(SectionMember& member) {
    // The cast gives the address of the whole object, whatever base the reference is of. Fields
    // are found from there.
    void* value = member.Field->In(dynamic_cast<void*>(&_component));
    const std::vector<ObjectReference> references = ReferencesOf(*member.Field, value);
    for (std::size_t i = 0; i < references.size(); ++i) {
        // What is already set stays. Only gaps are filled.
        if (references[i].Get()) continue;
        Object* part = MakePart(member, references[i].Type, i);
        if (!part) continue;
        if (!references[i].Set(part)) Report(member, "cannot hold a " + TypeName(typeid(*part)));
        member.Parts.push_back(part);
    }
}

Object* SectionFiller::MakePart(SectionMember& member, const std::type_info& type, std::size_t index) {
    if (type == typeid(SceneObject)) return MakeObject(member, index);
    if (type == typeid(RectTransform) || type == typeid(Transform)) {
        // In an interface, a transform that holds no other members means the component's own.
        if (_section.Shape != SectionShape::World && !_members.IsRoot(member)) return &_component.GetTransform();
        auto* object = dynamic_cast<SceneObject*>(MakeObject(member, index));
        return object ? &object->GetTransform() : nullptr;
    }
    const ComponentClass* wanted = ComponentClass::Find(type);
    const auto* classes = member.Notes().Find<PartClasses>();
    // The note wins over the type of the field, which may be a mere base class. For a list it
    // names the cells instead, so the list keeps its own class. Several classes take turns: of
    // two, elements 0, 1 and 2 get the first, the second and the first.
    if (classes && !(wanted && IsList(*wanted))) wanted = &classes->Classes[index % classes->Classes.size()]();
    if (wanted && wanted->Create) return MakeComponent(member, *wanted);
    if (AssetKind::Find(type)) return FindAsset(member, type);
    Report(member, fmt::format("says With(MadeOf<...>()), or a class {} that is registered", TypeName(type)));
    return nullptr;
}

Object* SectionFiller::MakeObject(SectionMember& member, std::size_t index) {
    if (const auto* classes = member.Notes().Find<PartClasses>()) {
        Object* part = MakeComponent(member, classes->Classes[index % classes->Classes.size()]());
        return &dynamic_cast<Component&>(*part).Owner();
    }
    if (member.IsTemplate()) {
        Report(member, "says what it is a template of: With(MadeOf<...>())");
        return nullptr;
    }
    if (_section.Shape == SectionShape::World) {
        return &SceneObject::Create(PlanOf(member, PartPlace::Section).Name, &PlaceOf(member, PartPlace::Section));
    }
    // An object that others belong to becomes a column, and its name decides where in the section
    // it stands.
    if (_members.IsRoot(member)) {
        const PartPlan plan = PlanOf(member, PlaceOfText(Join("_", member.Stem)));
        SceneObject& root = Controls::AddColumn(plan.Name, plan.Parent).Owner();
        Keep(member, root, plan.Parent);
        return &root;
    }
    const bool isDot = EndsWithAny(member.Words, {"badge", "dot", "new"});
    const bool isFrame = EndsWithAny(member.Stem, {"focus", "highlight", "selected", "selection"});
    const bool isRow = _section.Shape == SectionShape::Row;
    const bool isBand = _section.Shape == SectionShape::Tile || _section.Shape == SectionShape::Control;
    // An object with no other hint becomes a tag: among the values of a row, over a tile or
    // control where there is no room beside the rest, and with the texts elsewhere. A frame lies
    // on the section's own object.
    const PartPlace place = isFrame           ? PartPlace::Own
                            : isDot || isBand ? PartPlace::Mark
                            : isRow           ? PartPlace::Value
                                              : PartPlace::Text;
    const PartPlan plan = PlanOf(member, place);
    SceneObject& made = isDot ? AddDot(plan) : isFrame ? AddSelectionFrame(plan) : AddTag(plan);
    Keep(member, made, plan.Parent);
    return &made;
}

// The order of the cases matters. What is there already comes before anything new, and a look
// before a section. A class without a look that needs a control gets that control first and is
// then shown on it.
Object* SectionFiller::MakeComponent(SectionMember& member, const ComponentClass& wanted) {
    if (Object* present = FindPresent(member, wanted)) return present;
    if (_section.Shape == SectionShape::World && !PartLook::Find(wanted)) return MakeSection(member, wanted);
    if (*wanted.Type == typeid(UIText)) return MakeText(member);
    if (const PartLook* look = PartLook::Find(wanted)) return MakeByLook(member, wanted, *look);
    const ComponentClass* control = ControlBelow(wanted);
    if (!control) return MakeSection(member, wanted);
    auto& below = dynamic_cast<Component&>(*MakeByLook(member, *control, *PartLook::Find(*control)));
    return &Show(wanted, Sections::Inside(below.Owner(), _section.Depth));
}

Object* SectionFiller::FindPresent(const SectionMember& member, const ComponentClass& wanted) const {
    // A template or the element of a list needs an object of its own, so nothing present may stand
    // in for it.
    if (member.IsTemplate() || member.Field->Type->Count) return nullptr;
    // The search runs from the root down and compares exact classes, so of several matches the
    // outermost is taken.
    const auto above = std::ranges::find(_work.Path, &wanted, [](const Component* on) { return &on->Class(); });
    if (above != _work.Path.end()) return *above;
    // What the class requires on its object is what its field of that class means. Looks set up those of their own.
    const PartLook* look = PartLook::Find(wanted);
    if (!_component.Class().Needs(wanted) || (look && look->Place == PartPlace::Own)) return nullptr;
    const std::vector<Component*> own = _section.Object->Components();
    const auto required = std::ranges::find(own, &wanted, [](const Component* on) { return &on->Class(); });
    return required == own.end() ? nullptr : *required;
}

Object* SectionFiller::MakeByLook(SectionMember& member, const ComponentClass& wanted, const PartLook& look) {
    // A section with a way out needs no second button for it.
    if (_section.Close && IsClosing(member) && *wanted.Type == typeid(Button)) return _section.Close;
    const PartPlan plan = PlanOf(member, look.PlaceByName ? look.PlaceByName(member.Name()) : look.Place);
    // The look makes its usual component, which is then exchanged if the field wants a more
    // special class.
    Component& part = Replace(look.Make(plan), wanted);
    // A part on the section's own object has no object of its own below the place, which is what
    // Keep looks for.
    if (look.Place != PartPlace::Own) Keep(member, part, plan.Parent);
    if (IsList(wanted)) AddCells(member, part);
    if (member.IsTemplate()) part.Owner().SetActive(false);
    return &part;
}

Object* SectionFiller::MakeText(SectionMember& member) {
    // The text of a button is its label.
    SectionMember* button = _members.ButtonOf(member);
    const bool isOwnLabel = _section.Shape == SectionShape::Control;
    // The button must exist before its label can be looked up. If it is made already, this does
    // nothing.
    if (button) Make(*button);
    const Component* below = button && !button->Parts.empty() ? dynamic_cast<Component*>(button->Parts[0]) : nullptr;
    // The button of the same stem comes first, then the control that the section itself is.
    // Without either, or without a label on it, the text is made by its look.
    const SceneObject* labelled = below ? &below->Owner() : isOwnLabel ? _section.Object : nullptr;
    const Transform* label = labelled ? labelled->GetTransform().Find("Label") : nullptr;
    if (label) {
        UIText* text = label->GetComponent<UIText>();
        // Only the label belongs to this member, so hiding the text leaves the button.
        member.Objects = {&text->Owner()};
        return text;
    }
    const ComponentClass& text = ComponentClass::Of<UIText>();
    return MakeByLook(member, text, *PartLook::Find(text));
}

Object* SectionFiller::FindAsset(const SectionMember& member, const std::type_info& type) {
    const auto* key = member.Notes().Find<AssetKey>();
    // Pictures and the like are set by the code. Settings are there once for the whole game.
    if (!key && IsContent(*AssetKind::Find(type))) return nullptr;
    // Without a key the name of the type is the key, and any object of that type will do.
    Object* found = _work.Find(key ? key->Key : TypeName(type), {type, [](Object&) { return true; }});
    if (!found) Report(member, "finds no asset " + (key ? key->Key : TypeName(type)));
    return found;
}

PartPlan SectionFiller::PlanOf(SectionMember& member, PartPlace place) {
    const std::string& name = member.Name();
    // A leading underscore is no part of the object's name: _title becomes title.
    return {name.substr(name.starts_with('_') ? 1 : 0),
            member.Caption(),
            member.Notes(),
            _section.Shape,
            PlaceOf(member, place),
            _members.RoleOf(member)};
}

// Own and marks belong to the section and ignore roots. Anything else goes into the root its name
// points to, which is made first if need be. A root without parts, such as one that is left out,
// leaves the place of the section.
Transform& SectionFiller::PlaceOf(SectionMember& member, PartPlace place) {
    SectionMember* root = place == PartPlace::Own || place == PartPlace::Mark ? nullptr : _members.RootOf(member);
    if (root) Make(*root);
    if (!root || root->Parts.empty()) return _section.At(place);
    // Into the content and not the view itself, so that the part scrolls.
    if (const auto* scroll = dynamic_cast<ScrollRect*>(root->Parts[0])) return *scroll->Content;
    if (auto* transform = dynamic_cast<Transform*>(root->Parts[0])) return *transform;
    return dynamic_cast<SceneObject&>(*root->Parts[0]).GetTransform();
}

// A look may wrap its component in further objects. This climbs to the one directly below the
// parent, so that showing or hiding the member takes the whole part along. The part must lie below
// the parent, or the climb would find no end.
void SectionFiller::Keep(SectionMember& member, Object& part, const Transform& parent) {
    auto* component = dynamic_cast<Component*>(&part);
    Transform* at = component ? &component->GetTransform() : &dynamic_cast<SceneObject&>(part).GetTransform();
    while (at->Parent() != &parent) at = at->Parent();
    member.Objects.push_back(&at->Owner());
}

void SectionFiller::Report(const SectionMember& member, std::string_view fault) {
    _work.Faults.push_back(fmt::format("{}.{} {}", _component.Class().Name, member.Name(), fault));
}

}
