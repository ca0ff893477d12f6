/*
 * Holds the two functions that need types or hashing which the header leaves out.
 */
#include "Base/Types/BuildingKeys.h"

#include "Base/Types/Hashing.h"
#include "Base/Types/LevelKeys.h"

namespace Nimb::Base {

BuildingLevelKey BuildingKey::WithLevel(Level level) const { return {*this, level}; }

// Equal texts give equal hashes, but different texts may share one.
BuildingTemplateHash BuildingTemplateHash::Hash(std::string_view text) {
    return BuildingTemplateHash(Djb2::HashInt(text));
}

}
