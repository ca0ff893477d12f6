#pragma once

#include "Engine/Assets/AssetKind.h"
#include "Engine/DefaultScreens/Section.h"
#include "Engine/DefaultScreens/SectionMembers.h"

namespace Nimb::Engine {

// What the sections of one screen share while it is made.
struct ScreenWork {
    const FindAsset& Find;
    // From the root down to the section at hand. A class that refers to itself finds the one above it there.
    std::vector<Component*> Path;
    // Fields that should not be empty, but are.
    std::vector<std::string> Faults;
};

// Puts a component on a section, and makes everything that its fields refer to and its operations are called by.
class SectionFiller : public ISectionParts {
public:
    SectionFiller(ScreenWork& work, Component& component, const Section& section);

    void Fill();
    std::vector<SceneObject*> Find(std::string_view name) const override;

private:
    void PutPrimaryActionLast();
    void Make(SectionMember& member);
    void FillField(SectionMember& member);
    Object* MakePart(SectionMember& member, const std::type_info& type, std::size_t index);
    Object* MakeObject(SectionMember& member, std::size_t index);
    Object* MakeComponent(SectionMember& member, const ComponentClass& wanted);
    Object* MakeByLook(SectionMember& member, const ComponentClass& wanted, const PartLook& look);
    Object* MakeText(SectionMember& member);
    Object* MakeSection(SectionMember& member, const ComponentClass& wanted);
    Object* MakeTitle(SectionMember& member, const ComponentClass& wanted);
    Object* MakeTile(SectionMember& member, const ComponentClass& wanted);
    Object* FindPresent(const SectionMember& member, const ComponentClass& wanted) const;
    Object* FindAsset(const SectionMember& member, const std::type_info& type);
    // On the object of the section.
    Component& Show(const ComponentClass& wanted, const Section& section);
    void AddCells(SectionMember& member, Component& list);

    void MakeOperation(SectionMember& member);
    void MakeTappable(SectionMember& member);
    void AddChoices(SectionMember& member, const std::vector<std::string>& labels);
    void Bind(SectionMember& caller, const SectionMember& operation, OperationArgument argument = {});

    PartPlan PlanOf(SectionMember& member, PartPlace place);
    Transform& PlaceOf(SectionMember& member, PartPlace place);
    void Keep(SectionMember& member, Object& part, const Transform& parent);
    void Report(const SectionMember& member, std::string_view fault);

    ScreenWork& _work;
    Component& _component;
    const Section& _section;
    SectionMembers _members;
};

}
