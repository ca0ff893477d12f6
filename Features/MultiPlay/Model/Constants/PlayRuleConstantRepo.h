#pragma once

#include <vector>

#include "Engine/Core/Event.h"
#include "Features/MultiPlay/Model/Constants/PlayConstants.h"

namespace Nimb::Game {

// The constants of one rule set.
class PlayRuleConstantRepo {
public:
    PlayRuleConstantRepo() = default;
    // Throws a FormatException for a constant that cannot be read.
    explicit PlayRuleConstantRepo(const std::vector<PlayConstantPacked>& packed);

    // After Add with a name.
    Event<> OnAdded;

    int Count() const { return static_cast<int>(_constants.size()); }
    auto begin() const { return _constants.begin(); }
    auto end() const { return _constants.end(); }

    // Null when there is none.
    const std::shared_ptr<IPlayConstant>& Find(ConstantKey key) const;
    bool ContainsKey(ConstantKey key) const { return Find(key) != nullptr; }
    // Throws a KeyNotFoundException when there is none, and an InvalidCastException for one of another type.
    template <class Constant = IPlayConstant>
    Constant& Get(ConstantKey key) const {
        if (auto* found = dynamic_cast<Constant*>(&GetAny(key))) return *found;
        throw InvalidCastException("Constant " + key.ToString() + " is no " + TypeName<Constant>() + ".");
    }
    template <class Constant>
    std::vector<std::shared_ptr<Constant>> TryIterate() const {
        std::vector<std::shared_ptr<Constant>> found;
        for (const auto& constant : _constants) {
            if (auto match = std::dynamic_pointer_cast<Constant>(constant)) found.push_back(std::move(match));
        }
        return found;
    }

    // With an id of its own.
    template <class Constant>
    std::shared_ptr<Constant> Add(std::string name) {
        auto constant = std::make_shared<Constant>();
        AddNew(constant, std::move(name));
        return constant;
    }
    void Add(std::shared_ptr<IPlayConstant> constant) { _constants.push_back(std::move(constant)); }
    // The first that equals it.
    void Remove(const IPlayConstant& constant);

    // What is placed from a stock may have other values for the stock's constants. All of them together, in the stock's
    // order.
    PlayRuleConstantRepo OverrideWith(const PlayRuleConstantRepo& overrides) const;
    // The other way round: only those that differ from the stock's.
    std::vector<PlayConstantPacked> SerializeOverridesOf(const PlayRuleConstantRepo& stock) const;
    std::vector<PlayConstantPacked> Serialize() const;

private:
    IPlayConstant& GetAny(ConstantKey key) const;
    void AddNew(std::shared_ptr<IPlayConstant> constant, std::string name);

    std::vector<std::shared_ptr<IPlayConstant>> _constants;
};

}
