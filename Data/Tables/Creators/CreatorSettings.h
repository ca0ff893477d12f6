#pragma once

#include <vector>

#include "Base/Types/Amounts.h"
#include "Base/Types/ProgressKeys.h"
#include "Data/Tables/Fwd.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

// What a creator gets for sold blueprints.
struct ValueBySell {
    // By the blueprint's grade.
    std::vector<int> ByGrade;
    // The share of the price that comes on top.
    float Constant = 0;

    // Throws an IndexOutOfRangeException for a grade that is not listed.
    int Calculate(int grade, int amount, BlockPiece price) const;
    static void Describe(Record<ValueBySell>& record);
};

// What a creator gets for a new blueprint.
struct RegistrationExp {
    float UsingBlockCountConstant = 0;
    int MinExp = 0;
    int MaxExp = 0;

    static void Describe(Record<RegistrationExp>& record);
};

struct CreatorExpSettings {
    RegistrationExp Build;
    ValueBySell Sell;

    CreatorExp GetRegistrationReward(int blockCount) const;
    CreatorExp Calculate(int grade, int amount, BlockPiece price) const {
        return CreatorExp(Sell.Calculate(grade, amount, price));
    }
    static void Describe(Record<CreatorExpSettings>& record);
};

struct CreatorCreditSettings {
    ValueBySell Sell;

    CreatorCredit Calculate(int grade, int amount, BlockPiece price) const {
        return CreatorCredit(Sell.Calculate(grade, amount, price));
    }
    static void Describe(Record<CreatorCreditSettings>& record);
};

struct CreatorChallengeInfo {
    // A building needs so many blocks of a list.
    struct CreatorChallengeCompleteConditionInfo {
        CreatorChallengeBlockListKey BlockListKey;
        int Count = 0;

        static void Describe(Record<CreatorChallengeCompleteConditionInfo>& record);
    };

    std::vector<CreatorChallengeThemeKey> Theme;
    std::vector<CreatorChallengeCompleteConditionInfo> CompleteCondition;

    static void Describe(Record<CreatorChallengeInfo>& record);
};

struct CreatorSettings {
    Level CreatorLevelCondition;
    CreatorChallengeInfo CreatorChallenge;
    CreatorExpSettings CreatorExp;
    CreatorCreditSettings CreatorCredit;

    static void Describe(Record<CreatorSettings>& record);
};

}
