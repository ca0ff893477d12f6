#pragma once

#include <vector>

#include "Engine/DefaultScreens/PartLook.h"

namespace Nimb::Engine {

// A field or an operation of the component that a section shows.
struct SectionMember {
    // One of both is null.
    const RecordField* Field = nullptr;
    const ComponentOperation* Operation = nullptr;
    std::vector<std::string> Words = {};
    std::vector<std::string> Stem = {};
    bool IsMade = false;
    // What was made for it, and the outermost objects that this stands on.
    std::vector<Object*> Parts = {};
    std::vector<SceneObject*> Objects = {};

    const std::string& Name() const { return Field ? Field->Name : Operation->Name; }
    const Engine::Notes& Notes() const { return Field ? Field->Notes : Operation->Notes; }
    template <class T>
    bool Holds() const {
        return Field && Field->Type->Type == typeid(Handle<T>);
    }
    // A finger's tap on something calls it.
    bool IsClick() const;
    // Copies are made from it, and it is never shown itself.
    bool IsTemplate() const;
    // The words on it.
    std::string Caption() const;
};

// Finds what belongs together, by the names.
class SectionMembers {
public:
    explicit SectionMembers(const ComponentClass& described);

    std::vector<SectionMember>& All() { return _members; }
    // By its name in code. Null when there is none.
    SectionMember* Find(std::string_view name);
    // The object that holds the member, such as "_priceRoot" does "_priceText". Null when there is none.
    SectionMember* RootOf(const SectionMember& member);
    bool IsRoot(const SectionMember& member);
    // The field with the control that calls the operation. Null when there is none.
    SectionMember* ControlOf(const SectionMember& operation);
    // What the text is written on. Null when there is none.
    SectionMember* ButtonOf(const SectionMember& text);
    // The one thing to do here stands out from the others.
    Controls::ButtonRole RoleOf(const SectionMember& action);
    // Its section as a whole is tapped for it.
    bool IsForWhole(const SectionMember& operation, SectionShape shape);

private:
    bool IsAction(const SectionMember& member);
    // Whether some states show it and others don't.
    bool IsSwitched(const std::string& name) const;

    std::vector<SectionMember> _members;
};

// Whether it is one of the words for leaving a screen.
bool IsClosing(const SectionMember& member);
// Whether the field holds the head of a screen, as a component of its own.
bool IsTitle(const SectionMember& member);
// Whether one can tell such components by their pictures.
bool HasPicture(const ComponentClass& shown);

}
