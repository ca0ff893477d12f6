#pragma once

#include "Features/MultiPlay/Model/Contexts/ContextTypes.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleSetEdited.h"

// What authors place in a scene, as often as they like. Its rules hold for each copy.
namespace Nimb::Game {

enum class AreaAppearanceType { Invisible };

struct IPlayStockEdited : IContextProvider {
    PlayStockKey StockId;
    std::string Name;
    PlayRuleSetEdited RuleSet;
    // Whoever changes its name raises it.
    Event<> OnUpdated;

    virtual PlayStockType Type() const = 0;
    // What it looks like, as a text.
    virtual std::string Appearance() const = 0;
    PlayPropStockPacked Serialize() const;
    // Throws a FormatException when the type or the appearance cannot be read.
    static std::shared_ptr<IPlayStockEdited> Parse(const PlayPropStockPacked& packed);
};

// A part of the map.
struct PlayStockAreaEdited : IPlayStockEdited {
    AreaAppearanceType AppearanceType = AreaAppearanceType::Invisible;

    PlayStockType Type() const override { return PlayStockType::Area; }
    std::string Appearance() const override { return EnumName(AppearanceType); }
    std::vector<ContextKind> GetContextTypes() const override {
        return {{ContextType::AreaInstance, ContextSubType::ThisAreaInstance}};
    }
};

struct PlayStockPropEdited : IPlayStockEdited {
    PlayPropAppearanceKey AppearanceKey;

    PlayStockType Type() const override { return PlayStockType::Prop; }
    std::string Appearance() const override { return AppearanceKey.ToString(); }
    std::vector<ContextKind> GetContextTypes() const override {
        return {{ContextType::PropInstance, ContextSubType::ThisPropInstance}};
    }
};

}
