/*
 * Keeps one registry, shared by the whole process, in which the classes of conditions, actions and
 * executors are found by the names of their enum values. Building a ConditionClass or ActionClass
 * enters it by Add, while executors are entered separately by AddExecutor. Lookups of conditions
 * and actions throw for an unknown name, those of executors yield null. The registry holds plain
 * pointers, so whatever is entered has to stay alive and in place for as long as anyone looks it
 * up.
 */
#include "Features/MultiPlay/Model/Rules/PlayRuleTypes.h"

#include "Features/MultiPlay/Model/Tokens/TokenClass.h"

namespace Nimb::Game {

namespace {

template <class Class>
using ClassesByName = Dictionary<std::string, const Class*>;

// They are filled before the program begins, in whichever order its parts are loaded.
struct RuleClasses {
    ClassesByName<ConditionClass> Conditions;
    ClassesByName<ActionClass> Actions;
    ClassesByName<ComponentClass> ConditionExecutors, ActionExecutors;

    // Made at the first call, so a class entered while the globals of another source file are
    // being built finds finished dictionaries. A plain global could still be unbuilt at that
    // moment.
    static RuleClasses& All() {
        static RuleClasses all;
        return all;
    }
};

template <class Class>
const Class& Get(const ClassesByName<Class>& classes, const std::string& name) {
    if (const auto* found = classes.Find(name)) return **found;
    throw KeyNotFoundException("Rules know nothing of \"" + name + "\".");
}

const ComponentClass* TryGetExecutor(const ClassesByName<ComponentClass>& classes, const std::string& name) {
    const auto* found = classes.Find(name);
    return found ? *found : nullptr;
}

}

namespace PlayRuleTypes {

const ClassesByName<ConditionClass>& ConditionTypes() { return RuleClasses::All().Conditions; }
const ClassesByName<ActionClass>& ActionTypes() { return RuleClasses::All().Actions; }
const ClassesByName<ComponentClass>& ConditionExecutorTypes() { return RuleClasses::All().ConditionExecutors; }
const ClassesByName<ComponentClass>& ActionExecutorTypes() { return RuleClasses::All().ActionExecutors; }

// Gathered at the first call and kept, so a token class that joined later would be missing.
const std::vector<const ParameterType*>& ParameterTokenTypes() {
    static const auto types = [] {
        std::vector<const ParameterType*> all;
        for (const TokenClass& tokenClass : TokenClass::All()) all.push_back(tokenClass.Type);
        return all;
    }();
    return types;
}

const ConditionClass& GetConditionType(const std::string& name) { return Get(ConditionTypes(), name); }
const ActionClass& GetActionType(const std::string& name) { return Get(ActionTypes(), name); }

const ComponentClass* TryGetConditionExecutorType(const std::string& name) {
    return TryGetExecutor(ConditionExecutorTypes(), name);
}
const ComponentClass* TryGetActionExecutorType(const std::string& name) {
    return TryGetExecutor(ActionExecutorTypes(), name);
}

void Add(const ConditionClass& conditionClass) {
    RuleClasses::All().Conditions.Set(EnumName(conditionClass.Type), &conditionClass);
}
void Add(const ActionClass& actionClass) { RuleClasses::All().Actions.Set(EnumName(actionClass.Type), &actionClass); }
void AddExecutor(PlayRuleConditionType type, const ComponentClass& executor) {
    RuleClasses::All().ConditionExecutors.Set(EnumName(type), &executor);
}
void AddExecutor(PlayRuleActionType type, const ComponentClass& executor) {
    RuleClasses::All().ActionExecutors.Set(EnumName(type), &executor);
}

}

// Enters itself once all members are set, because Add reads Type for the name. A copy is not
// entered.
ConditionClass::ConditionClass(PlayRuleConditionType type, RuleHolderType holders, ParameterTypes parameters,
                               RuleTraits traits)
    : RuleTraits(std::move(traits)), Type(type), HolderType(holders), Parameters(std::move(parameters)) {
    PlayRuleTypes::Add(*this);
}

std::vector<RuleHolderType> ConditionClass::GetHolderTypes() const {
    std::vector<RuleHolderType> types{RuleHolderType::Scene, RuleHolderType::Area, RuleHolderType::Prop};
    // Takes the combined flags apart: 5 is Scene and Prop, so Area, which is 2, is erased.
    std::erase_if(types, [&](RuleHolderType type) { return !Overlaps(HolderType, type); });
    return types;
}

bool ConditionClass::CanBeMet(SupportedInteractionType interaction) const {
    // The comparison is there for None, which is 0 and shares no flag with anything, not even
    // itself. A requirement of Enter and Exit, 6, is met by Enter, 2, but not by OneShot, 1.
    return !RequireInteraction || *RequireInteraction == interaction || Overlaps(*RequireInteraction, interaction);
}

ActionClass::ActionClass(PlayRuleActionType type, ParameterTypes parameters, RuleTraits traits)
    : RuleTraits(std::move(traits)), Type(type), Parameters(std::move(parameters)) {
    PlayRuleTypes::Add(*this);
}

const RawNumberParameterRange* ActionClass::TryGetRawNumberRange(int index) const {
    return TryGet(NumberRanges, [&](const RawNumberParameterRange& range) { return range.Index == index; });
}

}
