/*
 * Lets a caller chain contents onto a builder: each function takes the builder and returns the
 * same one. The overloads differ in whether they take one thing or several and in which amounts
 * come with it.
 */
#pragma once

#include <vector>

#include "Base/Records/ItemKey.h"
#include "Base/Records/KeyAndAmount.h"
#include "Framework/Screens/Messages/CommonPopupBuilder.h"
#include "Game/Flows/Fwd.h"

// Adds items to a common popup. They appear as soon as their cells are loaded; nobody waits for that. The cells take
// their services from the container.
namespace Nimb::Game::CommonPopupBuilderExtension {

using Framework::CommonPopupBuilder;

const CommonPopupBuilder& ShowImage(const CommonPopupBuilder& builder, const BlockKeyAndAmount& block,
                                    Container& container);
const CommonPopupBuilder& ShowImage(const CommonPopupBuilder& builder, const std::vector<BlockKeyAndAmount>& blocks,
                                    Container& container);
// Items shown this way carry no amount, unlike the blocks above.
const CommonPopupBuilder& ShowImage(const CommonPopupBuilder& builder, const ItemKey& item, Container& container);
const CommonPopupBuilder& ShowImage(const CommonPopupBuilder& builder, const std::vector<ItemKey>& items,
                                    Container& container);

const CommonPopupBuilder& ShowItem(const CommonPopupBuilder& builder, const ItemKey& item, int amount,
                                   Container& container);
// The owned amount comes before the needed one. Both are plain ints, so the compiler won't notice
// a swap.
const CommonPopupBuilder& ShowItem(const CommonPopupBuilder& builder, const ItemKey& item, int ownAmount,
                                   int needAmount, Container& container);
// Takes only what is lacking. For a player with 2 of 5, the caller passes 3, and the cell gets 0
// owned and 3 needed.
inline const CommonPopupBuilder& ShowNotEnoughItem(const CommonPopupBuilder& builder, const ItemKey& item,
                                                   int insufficientAmount, Container& container) {
    return ShowItem(builder, item, 0, insufficientAmount, container);
}

}
