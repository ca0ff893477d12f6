#pragma once

#include "Game/Analytics/Shops/ShopLoggingContexts.h"

namespace Nimb::Game {

// What the current visit to the shop reports. Its screens share it.
class CashShopLoggingContextProvider : public Object {
public:
    CashShopLoggingContext& Context() { return *_context; }
    // Whatever was seen before counts anew.
    void BeginVisit(VisitCashShopSource source) {
        _context = std::make_unique<CashShopLoggingContext>();
        _context->Visit(source);
    }

private:
    std::unique_ptr<CashShopLoggingContext> _context = std::make_unique<CashShopLoggingContext>();
};

}
