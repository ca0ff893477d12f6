#pragma once

#include <memory>

#include "Features/Production/Fwd.h"

namespace Nimb::Game {

// Where a Pipo is, as seen from a shop: nowhere, there, or in another one.
enum class ShopStaffPipoState { Idle, Working, Placed };

struct ShopStaffPipo {
    std::shared_ptr<PerkPipoRecord> Record;
    ShopStaffPipoState State;
};

// Those who work there come first, then those who are free, each time the best ones first.
class ShopPipoListComparer : public Object {
public:
    explicit ShopPipoListComparer(const PerkPipoDetailTable& details) : _details(details) {}
    // Whether the first one comes before the second.
    bool operator()(const ShopStaffPipo& x, const ShopStaffPipo& y) const;

private:
    const PerkPipoDetailTable& _details;
};

}
