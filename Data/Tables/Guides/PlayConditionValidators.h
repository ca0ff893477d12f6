#pragma once

#include "Base/Records/PlayCondition.h"
#include "Data/Tables/TableValidators.h"

namespace Nimb::Data {

// Looks at the text, since a condition with an unknown event is read as another one.
class PlayConditionTypeValidator : public TableTypeValidator<PlayCondition> {
public:
    std::string PassDesc() const override { return "PlayCondition 형식이 올바릅니다."; }
    void ValidateTyped(const PlayCondition& value, ICachedLoader& cachedLoader, std::string_view json) const override;
};

// Block pieces are spent all the time, so that events cannot count them.
class EventCollectingConditionValidator : public TableTypeValidator<PlayCondition> {
public:
    std::string PassDesc() const override {
        return "Key가 Event_SpendCurrencyItem일 경우 BlockPiece가 사용되지 않았습니다.";
    }
    void ValidateTyped(const PlayCondition& value, ICachedLoader& cachedLoader, std::string_view json) const override;
};

}
