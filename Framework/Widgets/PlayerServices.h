#pragma once

#include "Base/Records/Price.h"
#include "Base/Types/Amounts.h"
#include "Engine/Core/Observable.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Widgets/Fwd.h"

// What widgets ask of the player's belongings and of the pictures of items.
namespace Nimb::Framework {

struct ISeasonCurrencyService {
    virtual ~ISeasonCurrencyService() = default;
    virtual bool IsAvailable(SeasonCurrencyKey key) const = 0;
    // As it is on display.
    virtual ObservableValue<std::int64_t>& GetDisplayedAmount(SeasonCurrencyKey key) = 0;
};

struct IItemIconRepo {
    virtual ~IItemIconRepo() = default;
    virtual Task<Sprite*> LoadAsync(const ItemKey& key) = 0;
    // Holds up the program until it is there.
    virtual Sprite* Load(const ItemKey& key) = 0;
};

}
