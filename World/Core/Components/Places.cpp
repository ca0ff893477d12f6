/*
 * Reduces the owner to a hash of the Mid's text, which alone decides equality.
 */
#include "World/Core/Components/Places.h"

#include "Base/Types/Hashing.h"

namespace Nimb::Game {

VillageOwnerComponent::VillageOwnerComponent(const Mid& owner, bool isRobot)
    : Value(Djb2::HashInt(owner.Text())), IsRobot(isRobot) {}

}
