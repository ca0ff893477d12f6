/*
 * Defines parameter tokens that hold one choice or plain value, in two cases together with another
 * token. Each struct lists its members in Fields, and the order there is the order of the words in
 * a file, so reordering them changes the format. Members that are shared pointers to tokens are
 * parameters which can be set one by one and may be null; the others are plain values.
 */
#pragma once

#include <string>

#include "Base/Types/PipoKeys.h"
#include "Features/MultiPlay/Model/Tokens/NumberTokens.h"

// Choices among a few. Files hold the names of the enumerators.
namespace Nimb::Game {

// Renaming an enumerator makes words already stored unreadable. The first one is what a fresh
// token starts with, here Add.
enum class ArithmeticOperator { Add, Subtract, Multiply, Divide };
enum class SwitchAction { Set, Clear, Toggle, Random };
enum class DialogueSpeakerPositionType { Left, Right };

struct ArithmeticOperatorToken : IPlayRuleParameterToken {
    ArithmeticOperator Operator{};
    using Fields = TokenFields<&ArithmeticOperatorToken::Operator>;
};

struct SwitchActionToken : IPlayRuleParameterToken {
    // The qualifier is needed because the member has the same name as the enum and hides it inside
    // the struct.
    Game::SwitchAction SwitchAction{};
    using Fields = TokenFields<&SwitchActionToken::SwitchAction>;
};

struct BooleanToken : IPlayRuleParameterToken {
    // Written as the bare word True or False, while EqualsToken puts its own name in front:
    // "EqualsBool True".
    bool Value = false;
    using Fields = TokenFields<&BooleanToken::Value>;
};

// Whether something is so, or is not.
struct EqualsToken : IPlayRuleParameterToken {
    bool Value = false;
    using Fields = TokenFields<&EqualsToken::Value>;
};

struct DirectionToken : IDirectionTypeToken {
    enum class Direction { Left, Right, Down, Up, Back, Forward };

    Direction Dir{};
    using Fields = TokenFields<&DirectionToken::Dir>;
};

struct PlayerBasedDirectionToken : IDirectionTypeToken {
    enum class Direction { TowardPlayer, AwayFromPlayer };

    // Parameter 0. It becomes null when the player it names is no longer provided, while Dir is
    // kept.
    std::shared_ptr<IPlayerTypeToken> PlayerTypeToken;
    Direction Dir{};
    using Fields = TokenFields<&PlayerBasedDirectionToken::PlayerTypeToken, &PlayerBasedDirectionToken::Dir>;
};

struct FlashDisplayTypeToken : IPlayRuleParameterToken {
    FlashDisplayType Type{};
    using Fields = TokenFields<&FlashDisplayTypeToken::Type>;
};

struct PipoVfxTypeToken : IPlayRuleParameterToken {
    PipoVfxType Type{};
    using Fields = TokenFields<&PipoVfxTypeToken::Type>;
};

struct OrderByToken : IPlayRuleParameterToken {
    enum class OrderBy { Descending, Ascending };

    // Starts as Descending, which comes first in the enum.
    OrderBy Type{};
    using Fields = TokenFields<&OrderByToken::Type>;
};

// Counts from 0.
struct SceneIndexToken : IPlayRuleParameterToken {
    int Value = 0;
    using Fields = TokenFields<&SceneIndexToken::Value>;
};

// Numbers stand for the options of settings that have some.
struct PlayerSettingToken : IPlayRuleParameterToken {
    PlayerSettingType Type{};
    // Only a literal number fits here, not one drawn or taken from a score.
    std::shared_ptr<RawNumberToken> Value;
    using Fields = TokenFields<&PlayerSettingToken::Type, &PlayerSettingToken::Value>;
};

struct PerkPipoToken : IPlayRuleParameterToken {
    Base::PerkKey PerkKey;
    using Fields = TokenFields<&PerkPipoToken::PerkKey>;
};

struct DialogueSpeakerPositionToken : IPlayRuleParameterToken {
    DialogueSpeakerPositionType Type{};
    using Fields = TokenFields<&DialogueSpeakerPositionToken::Type>;

    // Left gives Right, and Right gives Left.
    DialogueSpeakerPositionType OtherSide() const {
        using enum DialogueSpeakerPositionType;
        return Type == Left ? Right : Left;
    }
};

struct DialogueSpeakerPoseToken : IPlayRuleParameterToken {
    // Kept as text even if it looks like a number, as in "DialoguePose 42".
    std::string Pose;
    using Fields = TokenFields<&DialogueSpeakerPoseToken::Pose>;
};

}
