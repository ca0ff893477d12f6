#pragma once

#include <memory>
#include <optional>
#include <string>

#include "Base/Records/PlayMapPacked.h"
#include "Engine/Core/EnumNames.h"
#include "Features/MultiPlay/Model/Fwd.h"

// Values with a name, which an author sets once for all rules that speak of them.
namespace Nimb::Game {

enum class PlayStockType { Area, Prop };
enum class PlayRuleConstantType { Text, Number, Area, Prop, PropAppearance, AreaInstance, PropInstance };

struct IPlayConstant {
    const PlayRuleConstantType Type;
    ConstantKey ConstId;
    std::string Name;

    explicit IPlayConstant(PlayRuleConstantType type) : Type(type) {}
    virtual ~IPlayConstant() = default;
    // The value as a text.
    virtual std::string Content() const = 0;
    // Throws a FormatException for a text that is no such value.
    virtual void SetContent(const std::string& content) = 0;
    // Rules that speak of it are unfinished until then.
    virtual bool HasValue() const { return true; }

    PlayConstantPacked Serialize() const;
    // Throws a FormatException when the type or the content cannot be read.
    static std::shared_ptr<IPlayConstant> Parse(const PlayConstantPacked& packed);
    // Names do not matter.
    bool operator==(const IPlayConstant& other) const;
};

struct PlayConstantText : IPlayConstant {
    std::string Text;

    PlayConstantText() : IPlayConstant(PlayRuleConstantType::Text) {}
    std::string Content() const override { return Text; }
    void SetContent(const std::string& content) override { Text = content; }
    bool HasValue() const override { return !Text.empty(); }
};

struct PlayConstantNumber : IPlayConstant {
    int Number = 0;

    PlayConstantNumber() : IPlayConstant(PlayRuleConstantType::Number) {}
    std::string Content() const override { return std::to_string(Number); }
    void SetContent(const std::string& content) override;
};

struct PlayConstantPropAppearance : IPlayConstant {
    std::optional<PlayPropAppearanceKey> Key;

    PlayConstantPropAppearance() : IPlayConstant(PlayRuleConstantType::PropAppearance) {}
    std::string Content() const override;
    void SetContent(const std::string& content) override;
    bool HasValue() const override { return Key.has_value(); }
};

struct IPlayConstantStock : IPlayConstant {
    std::optional<PlayStockKey> StockId;

    using IPlayConstant::IPlayConstant;
    PlayStockType StockType() const;
    std::string Content() const override;
    void SetContent(const std::string& content) override;
    bool HasValue() const override { return StockId.has_value(); }
};

struct PlayConstantAreaStock : IPlayConstantStock {
    PlayConstantAreaStock() : IPlayConstantStock(PlayRuleConstantType::Area) {}
};
struct PlayConstantPropStock : IPlayConstantStock {
    PlayConstantPropStock() : IPlayConstantStock(PlayRuleConstantType::Prop) {}
};

// One that was placed. Its stock is not stored.
struct IPlayConstantInstance : IPlayConstantStock {
    std::optional<PlayInstanceKey> InstanceKey;

    using IPlayConstantStock::IPlayConstantStock;
    std::string Content() const override;
    void SetContent(const std::string& content) override;
    bool HasValue() const override { return InstanceKey.has_value(); }
};

struct PlayConstantAreaStockInstance : IPlayConstantInstance {
    PlayConstantAreaStockInstance() : IPlayConstantInstance(PlayRuleConstantType::AreaInstance) {}
};
struct PlayConstantPropStockInstance : IPlayConstantInstance {
    PlayConstantPropStockInstance() : IPlayConstantInstance(PlayRuleConstantType::PropInstance) {}
};

}
