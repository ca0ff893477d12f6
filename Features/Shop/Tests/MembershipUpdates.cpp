/*
 * Checks when MembershipUpdater asks the server for subscriptions. The updater takes the expiry
 * from MembershipRecord and waits on the scheduler. The answer goes through the transactor back
 * into that record, which gives the next date. The fixture counts the requests while it moves the
 * clock by hand.
 */
#include "Features/Shop/Offers/MembershipUpdater.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Records/Shops/CashShopPurchaseRecord.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Records/Shops/LiteMembershipRecord.h"
#include "Model/Records/Shops/MembershipRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CashShopApi.h"
#include "Network/Requests/Tests/ApiTest.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

class MembershipUpdates : public Network::ApiTest {
protected:
    MembershipUpdates() {
        container.BindSingle(script);
        container.BindSingle(purchases);
        container.BindSingle(memberships);
        container.BindSingle(liteMemberships);
        // The records must be bound by now, since each committer takes its record from the
        // container while it is created. One whose record is not bound throws and is passed over.
        for (const auto create : AllCommitters()) {
            try {
                transactor.RegisterCommandCommitter(create(container));
            } catch (const Exception&) {
                // Those of other records are not needed.
            }
        }
    }
    static Protocol::ProtoGetGameSubscriptionInfoRes Until(UtcTime end) {
        Protocol::ProtoGetGameSubscriptionInfoRes answer;
        answer.add_subscriptionlist()->set_membershipkey("Friend");
        answer.mutable_subscriptionlist(0)->set_expiretime(end.GetValue());
        return answer;
    }
    // Gives the number of calls since the start, not those of this tick alone.
    int CallsAt(UtcTime time) {
        clock.Time = time;
        scheduler->Tick();
        return calls;
    }

    CashShopScriptRecord script;
    CashShopPurchaseRecord purchases;
    MembershipRecord memberships;
    LiteMembershipRecord liteMemberships;
    Container container;
    TransactionNotifier notifier;
    Transactor transactor{notifier};
    Network::CashShopApi api{*sender};
    Owned<Scheduler> scheduler = MakeOwned<Scheduler>(clock);
};

TEST_F(MembershipUpdates, ComeAnHourAfterEachMonth) {
    const UtcTime first = clock.Time.AddDays(30), second = first.AddDays(30);
    // The expiry has to be in the record before the updater is built, as nothing else tells it of
    // the first date.
    memberships.Update(Until(first).subscriptionlist());
    MembershipUpdater updater(api, transactor, *scheduler, memberships, clock);
    // Expiry alone asks nothing: the request is due one hour later.
    EXPECT_EQ(0, CallsAt(first));
    Answer(Protocol::Rpcs::GetGameSubscriptionInfo, Until(second));
    EXPECT_EQ(1, CallsAt(first.AddHours(1)));
    // The answer moved the expiry on by 30 days, so the second month is quiet up to its end and
    // brings its own request an hour after.
    EXPECT_EQ(1, CallsAt(second));
    // The line is bad. Nothing waits for ever.
    Fail(Protocol::Rpcs::GetGameSubscriptionInfo, Network::StatusCode::Unavailable);
    EXPECT_EQ(2, CallsAt(second.AddHours(1)));
    // A failed request is not repeated: 90 days later the count is still 2.
    EXPECT_EQ(2, CallsAt(second.AddDays(90)));
    updater.Dispose();
}

}
