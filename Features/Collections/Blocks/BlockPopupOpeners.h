/*
 * Declares the two openers through which other features reach the block popups by interface. Both
 * keep only a reference to the shared popup opener and have no state between calls, so one
 * instance can serve many requests.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Collections/Blocks/BlockDetailPresenterArgs.h"
#include "Features/Collections/Fwd.h"
#include "Game/Openers/Details.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

class UIBlockDetailPopupPresenter;

// The two OpenAsync overloads are told apart by the element type of the list: plain keys give no
// result, keys with amounts give one. The collection inventory entry is not an override, so it
// needs this class itself.
class BlockDetailPopupOpener : public Object, public IBlockDetailPopupOpener {
public:
    using Interfaces = Types<IBlockDetailPopupOpener>;

    explicit BlockDetailPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    Task<> OpenAsync(std::vector<BlockKey> blocks, int selectedIndex) override;
    Task<Result> OpenAsync(std::vector<BlockKeyAndAmount> blocks, int selectedIndex) override;
    Task<> OpenForSaleProductAsync(std::vector<BlockKey> blocks, int selectedIndex) override;
    // Locked blocks look like all others.
    Task<> OpenBlockCollectionInventoryAsync(std::vector<BlockKey> blocks, int selectedIndex);

private:
    Task<UIBlockDetailPopupPresenter*> ShowAsync(std::vector<BlockKey> blocks, int selectedIndex,
                                                 BlockDetailPresenterArgs args);

    // Not owned; it must outlive this opener and the tasks it has started.
    Framework::PopupOpener& _popupOpener;
};

class BlockListPopupOpener : public Object, public IBlockListPopupOpener {
public:
    using Interfaces = Types<IBlockListPopupOpener>;

    explicit BlockListPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    Task<> OpenAsync(const StructureModel& structure) override;

private:
    Task<> ShowAsync(StructureModel structure);

    Framework::PopupOpener& _popupOpener;
};

}
