#pragma once

#include "Data/Texts/TextKeys.h"

// Rules and settings of play maps. Some of these keys are also formed from the names of enumerators.
namespace Nimb::Data {

NIMB_TEXT_KEYS(PlayRuleTextKeys, Action, AreaFromStockFormat, ArithmeticOperatorAdd, ArithmeticOperatorDivide,
               ArithmeticOperatorMultiply, ArithmeticOperatorSubtract, BlockKeyToken, ChooseHere, Condition, CreateNew,
               DialogueLeft, DialogueRight, DirectionBack, DirectionDown, DirectionForward, DirectionLeft,
               DirectionRight, DirectionUp, Equals, EqualsFalse, EqualsTrue, False, FlashDisplayDead, FlashDisplayDraw,
               FlashDisplayGo, FlashDisplayLose, FlashDisplayWin, GreaterThan, GreaterThanOrEqualTo, HostMenuTypeToken,
               LessThan, LessThanOrEqualTo, NewItem, NumberFromGlobalScoreFormat, NumberFromPlayerScoreFormat,
               OrderByAscending, OrderByDescending, PipoVfxBase, PipoVfxBlack, PipoVfxDirt, PipoVfxGreen, PipoVfxRed,
               PlayerBasedDirectionAwayFromPlayer, PlayerBasedDirectionFormat, PlayerBasedDirectionTowardPlayer,
               PlayerSettingOverrideFormat, PropFromStockFormat, RandomSelectInTeam, RandomSelectNumberFormat,
               RandomSelectPlayerCount, RandomSelectPlayerCountText, RandomSelectPlayerPercent,
               RandomSelectPlayerPercentText, SceneIndexFormat, SwitchClear, SwitchRandom, SwitchSet, SwitchToggle,
               TeamToken, True, WriteHere);
NIMB_TEXT_KEYS(ParameterTypeTextKeys, AllPlayersInTeamToken, AllPlayersToken, AreaInstanceInContextToken,
               ArithmeticOperatorToken, BlockKeyToken, BooleanToken, ComparisonOperatorToken,
               ConstAreaStockInstanceToken, ConstAreaStockToken, ConstNumberToken, ConstPropAppearanceToken,
               ConstPropStockInstanceToken, ConstPropStockToken, ConstTextToken, DialogueSpeakerPoseToken,
               DialogueSpeakerPositionToken, DirectionToken, EqualsToken, EventToken, FlashDisplayTypeToken,
               GlobalScoreToken, GlobalSwitchToken, HostMenuTypeToken, IAreaInstanceTypeToken, IAreaTypeToken,
               IDirectionTypeToken, INumberTypeToken, IPlayRuleParameterToken, IPlayerTypeToken,
               IPropAppearanceTypeToken, IPropInstanceTypeToken, IPropTypeToken, IStockInstanceTypeToken,
               InstanceFromConstAreaStockInstanceToken, InstanceFromConstAreaStockToken,
               InstanceFromConstPropStockInstanceToken, InstanceFromConstPropStockToken, MemoryTransformToken,
               NumberFromGlobalScoreToken, NumberFromPlayerScoreToken, NumberInContextToken, OrderByToken,
               PerkPipoToken, PipoVfxTypeToken, PlayerBasedDirectionToken, PlayerInContextToken, PlayerScoreToken,
               PlayerSettingToken, PlayerSwitchToken, PropAppearanceToken, PropInstanceInContextToken,
               RandomSelectNumberToken, RandomSelectPlayerInTeamToken, RandomSelectPlayerToken, RawNumberToken,
               SceneIndexToken, SwitchActionToken, TeamToken);
NIMB_TEXT_KEYS(ContextTypeTextKeys, Number, Player);
NIMB_TEXT_KEYS(ContextSubTypeTextKeys, CasterPlayer, CollidedPlayer, EachAreaInstance, EachPlayer, EachPropInstance,
               IndexNumber, InteractedPlayer, SpawnedPlayer, TargetPlayer, ThisAreaInstance, ThisPropInstance);
NIMB_TEXT_KEYS(PlaySettingOptionTextKeys, Active, CameraDirection, Disabled, DynamicDayNight, Enabled, FixedDay,
               FixedNight, Inactive, MeleeAttack, None, PipoDirection, RangeAttack);
NIMB_TEXT_KEYS(PlayerSettingTypeTextKeys, Action, ActionCooldown, ActionToTeammate, FallSpeed, Gravity, Interaction,
               JumpCount, JumpHeight, MoveAcceleration, MoveSpeed, RotateSpeed, Run);
NIMB_TEXT_KEYS(GeneralSettingTypeTextKeys, AutoAdjustCamera, BgmSelect, DayNightState, EnableMinimap, PlayerCount,
               ProjectileAimDirection, TeamCount);
NIMB_TEXT_KEYS(SettingTargetTextKeys, General, Team);

}
