/*
 * Holds the members that need LevelKeys.h or enum names, which the header does without.
 */
#include "Base/Types/ProgressKeys.h"

#include "Base/Types/LevelKeys.h"
#include "Engine/Core/EnumNames.h"

namespace Nimb::Base {

AbilityLevelKey AbilityKey::WithLevel(Level level) const { return {*this, level}; }

AbilityGroupKey::AbilityGroupKey(AbilityGroupType type) : StringLike(EnumName(type)) {}

}
