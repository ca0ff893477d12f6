/*
 * Works out what a place in a play room costs and takes back a payment not yet used: the player
 * loses his seats, and the price noted in his save is paid back to him.
 */
#include "Server/Rooms/PlaySeats.h"

#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Rooms/RunningRooms.h"

namespace Nimb::Server {

using Price = Saves::PlayRooms;

const RewardItems& PlaySeats::PriceOf(const Caller& caller, Saves::PlayRooms::Price price) {
    const auto& settings = caller.Rules.Get<Data::MultiPlaySettings>();
    return price == Price::TO_CREATE ? settings.MultiModePlayRoomCreatePrice : settings.MultiModePlayRoomEnterPrice;
}

void PlaySeats::Free(Caller& caller) {
    Saves::PlayRooms& own = *caller.Player.mutable_playrooms();
    for (PlayRoom& room : caller.Rooms.All()) {
        room.Seats.erase(caller.Mid);
        // Its maker has yet to pay for it, even if his seat was gone before.
        const bool isUnseen = room.Info.ownermid() == caller.Mid && !room.Visitors.contains(caller.Mid);
        // The creation price is refunded below, so a room of his that he never entered counts as
        // unpaid again.
        if (isUnseen && own.unusedprice() == Price::TO_CREATE) room.IsPaidFor = false;
    }
    // The loop and the refund both read the noted price, so it is cleared last. A second call then
    // refunds nothing.
    if (own.unusedprice() != Price::NOTHING) Belongings(caller).Receive(PriceOf(caller, own.unusedprice()));
    own.clear_unusedprice();
}

}
