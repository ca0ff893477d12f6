/*
 * Builds the conditions and actions of rules from their classes, and reads and writes their
 * parameters. SimpleRulePart keeps one slot per parameter type of its class, and the converter
 * turns the slots into packed words and back in that same order. Create picks the variant: plain,
 * with a sequence of further actions, or one that also provides contexts. Actions with a sequence
 * find its members by id, so those have to be in the map before Init is called.
 */
#include "Base/Collections/Lists.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleParts.h"
#include "Features/MultiPlay/Model/Tokens/PlayRuleParameterConverter.h"

// All conditions and actions alike: what distinguishes them stands in their classes.
namespace Nimb::Game {

namespace {

template <class Interface, class RuleClass>
class SimpleRulePart : public Interface {
public:
    // The slots begin empty. The class is held by reference and has to outlive the part.
    explicit SimpleRulePart(const RuleClass& ruleClass) : _class(ruleClass), _parameters(ruleClass.Parameters.size()) {}

    const RuleClass& Class() const final { return _class; }
    int Count() const final { return Base::Count(_parameters); }
    std::shared_ptr<IPlayRuleParameterToken> Get(int index) const final { return _parameters[Checked(index)]; }
    void Set(int index, std::shared_ptr<IPlayRuleParameterToken> token) final {
        // An index outside the parameters is ignored here, while Get and GetType throw for it. The
        // type is checked before the slot is changed.
        if (!CheckIndex(_parameters, index)) return;
        GetType(index).Check(token.get());
        _parameters[Checked(index)] = std::move(token);
    }
    const ParameterType& GetType(int index) const final { return *_class.Parameters[Checked(index)]; }

    PlayRuleParameter GetParameters() const final {
        PlayRuleParameterConverter converter;
        // An unset slot is handed over as null rather than skipped, so the later ones keep their
        // places.
        for (const auto& parameter : _parameters) converter.Add(parameter.get());
        return converter.Build();
    }

protected:
    void ReadParameters(const PlayRuleParameter& words) {
        PlayRuleParameterConverter converter(words);
        // The type of the slot tells the converter what to read next, so the slots have to be read
        // from first to last.
        for (int i = 0; i < Count(); ++i) Set(i, converter.Next(GetType(i)));
    }

private:
    std::size_t Checked(int index) const {
        if (CheckIndex(_parameters, index)) return static_cast<std::size_t>(index);
        throw ArgumentOutOfRangeException("index " + std::to_string(index));
    }

    const RuleClass& _class;
    std::vector<std::shared_ptr<IPlayRuleParameterToken>> _parameters;
};

class SimpleCondition : public SimpleRulePart<IPlayRuleCondition, ConditionClass> {
public:
    using SimpleRulePart::SimpleRulePart;
    void Init(const PlayRuleConditionPacked& packed) final { ReadParameters(packed.Parameters); }
};

class SimpleAction : public SimpleRulePart<IPlayRuleAction, ActionClass> {
public:
    using SimpleRulePart::SimpleRulePart;
    void Init(const PlayRuleActionPacked& packed, const PlayRuleActionsById&) final {
        ReadParameters(packed.Parameters);
    }
};

class SubSequenceAction : public SimpleRulePart<ISubSequenceHolder, ActionClass> {
public:
    using SimpleRulePart::SimpleRulePart;
    void Init(const PlayRuleActionPacked& packed, const PlayRuleActionsById& allActions) final {
        ReadParameters(packed.Parameters);
        SubSequence = PickActions(packed.Sequence, allActions);
    }
};

// Provides what its class says.
template <class Part, class Provider = IContextProvider>
class Providing : public Part, public Provider {
public:
    using Part::Part;
    // The base depends on a template parameter, so Class() has to be called through this.
    std::vector<ContextKind> GetContextTypes() const override { return this->Class().ContextTypes; }
};

}

std::shared_ptr<IPlayRuleCondition> ConditionClass::Create() const {
    if (ContextTypes.empty()) return std::make_shared<SimpleCondition>(*this);
    return std::make_shared<Providing<SimpleCondition>>(*this);
}

std::shared_ptr<IPlayRuleAction> ActionClass::Create() const {
    // Without a sequence, neither the contexts nor the exclusiveness of the class are looked at
    // here.
    if (!HasSubSequence) return std::make_shared<SimpleAction>(*this);
    if (ContextTypes.empty()) return std::make_shared<SubSequenceAction>(*this);
    if (IsExclusive) return std::make_shared<Providing<SubSequenceAction, IExclusiveContextProvider>>(*this);
    return std::make_shared<Providing<SubSequenceAction>>(*this);
}

PlayRuleSequence PickActions(const std::vector<int>& ids, const PlayRuleActionsById& allActions) {
    PlayRuleSequence actions;
    // Keeps the order of the ids. An id that occurs twice yields the same shared action twice, not
    // a copy.
    for (const int id : ids) {
        const auto found = allActions.find(id);
        if (found == allActions.end()) throw KeyNotFoundException("There is no action " + std::to_string(id) + ".");
        actions.push_back(found->second);
    }
    return actions;
}

}
