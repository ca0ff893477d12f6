/*
 * Declares the opener behind IBlockRewardPopups, with one method for each kind of block reward.
 * Two of them share the private ShowAsync, which differs by popup address and content.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Collections/Fwd.h"
#include "Game/Openers/Flows.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

struct BlockRewardPopupContent;

class BlockRewardPopups : public Object, public IBlockRewardPopups {
public:
    using Interfaces = Types<IBlockRewardPopups>;

    // Stores references, so all four arguments have to outlive this object.
    BlockRewardPopups(Framework::PopupOpener& popupOpener, const TextRepo& texts, const BlockDetailTable& blocks,
                      const UserRecord& user)
        : _popupOpener(popupOpener), _texts(texts), _blocks(blocks), _user(user) {}

    Task<> ShowMannequinAsync(BlockKey block, int amount) override;
    // The best of them first.
    Task<> ShowSpecialAsync(std::vector<BlockKeyAndAmount> blocks, std::vector<BlockKey> newBlocks) override;
    Task<> ShowUnlockedAsync(std::vector<BlockKey> blocks) override;

private:
    // Takes the content by value because the popup may read it after the caller has returned.
    Task<> ShowAsync(const char* address, BlockRewardPopupContent content);

    Framework::PopupOpener& _popupOpener;
    const TextRepo& _texts;
    const BlockDetailTable& _blocks;
    const UserRecord& _user;
};

}
