/*
 * Drives a running server over the network and checks what holds for calls in general: unknown
 * paths, sessions, answers that are lost or late, repeats, refusals, random bytes and limits on
 * size. A TestPlayer enters, sends typed requests with Call or raw bytes with Send, and then holds
 * in Error the outcome of the latest call. Faults are ordered through /control/faults before the
 * call that they shall hit. What a purchase has cost is seen by entering again, since that answer
 * carries the totals. The last test needs no network and asks Repeats directly.
 */
#include "Engine/Core/Random.h"
#include "Saves.pb.h"
#include "Server/Calls/GameCalls.h"
#include "Server/Calls/Repeats.h"
#include "Server/Tests/ServerTest.h"
#include "Services/CommunityService.pb.h"
#include "Services/UserService.pb.h"
#include "Services/WorldService.pb.h"

namespace Nimb::Server {

using namespace Protocol;

class Calls : public ServerTest {
protected:
    // The first entry of the type counts. A currency that is not listed gives -1, so a test that
    // expects before - 40 cannot pass when it is missing both times: -41 is not -1.
    static std::int64_t Amount(const ProtoEnterWorld2Res& world, ProtoCurrencyType type) {
        for (const auto& currency : world.currencyinfos()) {
            if (currency.currencytype() == type) return currency.totalamount();
        }
        return -1;
    }
    // Makes a list with a single entry. A test that needs two copies the entry of a second such
    // request behind the first.
    static ProtoBuyItemFromStoreReq Purchase(const char* sale, int amount = 1) {
        ProtoBuyItemFromStoreReq request;
        request.add_buyitemlist()->set_salekey(sale);
        request.mutable_buyitemlist(0)->set_amount(amount);
        return request;
    }
};

TEST_F(Calls, AnswerNothingToUnknownRpcsAndCountThem) {
    TestPlayer player = NewPlayer();
    player.Enter();
    // Two rounds, because the counter has to add up and not merely remember the name.
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ("", player.Send("/Protocol.Protobuf.UserService/Invented", "request"));
        EXPECT_EQ("", player.Error);
    }
    EXPECT_THAT(Get("/control/unanswered"), testing::HasSubstr("UserService/Invented\": 2"));
}

TEST_F(Calls, ThrowOutWhoeverWasLoggedInBefore) {
    TestPlayer player = NewPlayer();
    const std::string first = player.Enter().sessiontoken();
    player.Enter();
    player.Call(Rpcs::GetMailList);
    EXPECT_EQ("", player.Error);
    // From here the player speaks with the token of the first login, as the device that was there
    // before would.
    player.Session = first;
    player.Call(Rpcs::GetMailList);
    EXPECT_EQ("SVR_ERROR_10015_DUPLICATE_LOGIN_DETECTED", player.Error);
}

TEST_F(Calls, TakeWhatALargePlayMapNeeds) {
    TestPlayer player = NewPlayer();
    player.Enter();
    ProtoValidateNameReq request;
    // 15 << 20 are 15,728,640 bytes. The complaint about the length comes from the check of the
    // name, so the whole request must have got that far.
    request.set_name(std::string(15 << 20, 'a'));
    EXPECT_EQ(InvalidLength, player.Call(Rpcs::ValidateName, request).namevalidationresult().errortype());
}

TEST_F(Calls, RefuseTheTokenOfSomebodyElse) {
    const std::string login = Post("/v3/login");
    // The token is a real one, but it was given to another account than "1". Enter then returns an
    // empty message, whose token is "".
    TestPlayer thief(server->GamePort(), "1", TextIn(login, "game_access_token"));
    EXPECT_EQ("", thief.Enter().sessiontoken());
    EXPECT_NE("", thief.Error);
}

TEST_F(Calls, ChargeOnceForAPurchaseWhoseAnswerWasLost) {
    TestPlayer player = NewPlayer();
    const std::int64_t before = Amount(player.Enter(), ProtoCurrencyType::BlockPiece);
    Post("/control/faults?path=BuyItemFromStore&kind=lost");
    // Both tries carry this same id, by which the server can tell that the second is a repeat and
    // not another purchase.
    player.RequestId = "11111111-2222-3333-4444-555555555555";
    player.Timeout = 2;
    player.Call(Rpcs::BuyItemFromStore, Purchase("Costume2003"));
    EXPECT_NE("", player.Error);

    // Also when the server has crashed meanwhile.
    Restart();
    player.Timeout = 20;
    const auto answer = player.Call(Rpcs::BuyItemFromStore, Purchase("Costume2003"));
    EXPECT_EQ(1, answer.itemupdateresult().costumeitemupdateresults(0).acquireamount());
    // Without this the login would go out under the id of the purchase.
    player.RequestId.clear();
    // Two tries and one price: 40 less, not 80.
    EXPECT_EQ(before - 40, Amount(player.Enter(), ProtoCurrencyType::BlockPiece));
}

TEST_F(Calls, OutliveClientsThatDoNotWaitForThem) {
    TestPlayer player = NewPlayer();
    const std::int64_t before = Amount(player.Enter(), ProtoCurrencyType::BlockPiece);
    // The answer is held back for longer than the player waits, so the server finishes a purchase
    // when the caller has already gone.
    Post("/control/faults?path=BuyItemFromStore&delay=1500");
    player.Timeout = 1;
    player.Call(Rpcs::BuyItemFromStore, Purchase("Costume2003"));
    EXPECT_NE("", player.Error);
    player.Timeout = 20;
    // This answer comes when the first one has found nobody.
    Post("/control/faults?path=GetMailList&delay=1500");
    player.Call(Rpcs::GetMailList);
    EXPECT_EQ("", player.Error);
    EXPECT_EQ(before - 40, Amount(player.Enter(), ProtoCurrencyType::BlockPiece));
}

TEST_F(Calls, ChangeNothingWhenTheyRefuse) {
    TestPlayer player = NewPlayer();
    const std::int64_t before = Amount(player.Enter(), ProtoCurrencyType::BlockPiece);
    // One Costume2003 can be bought, as the tests above show, but two of Costume2004 are too many.
    // The good entry stands first, so a server that charged entry by entry would have taken 40
    // before it refused.
    ProtoBuyItemFromStoreReq request = Purchase("Costume2003");
    *request.add_buyitemlist() = Purchase("Costume2004", 2).buyitemlist(0);
    player.Call(Rpcs::BuyItemFromStore, request);
    EXPECT_EQ("SVR_ERROR_53802_EXCEED_PURCHASABLE_COUNT", player.Error);
    EXPECT_EQ(before, Amount(player.Enter(), ProtoCurrencyType::BlockPiece));
}

// Nothing that arrives may end the server or change what a player has.
TEST_F(Calls, SurviveWhateverIsSent) {
    TestPlayer player = NewPlayer();
    player.Enter();
    // An empty request is a valid message with default values. The answer is kept as raw bytes, so
    // a difference anywhere in the inventory shows at the end.
    const std::string before = player.Send(Rpcs::GetInventory2.Path, "");
    for (const char* path :
         {Rpcs::BuyItemFromStore.Path, Rpcs::BuildSegment.Path, Rpcs::UpdateSegmentPlacement.Path,
          Rpcs::StartWorkResourceSite.Path, Rpcs::UnlockSiteGroup.Path, Rpcs::ReceiveMailItems.Path,
          Rpcs::ActivateOriginalAttractionBuilding.Path, Rpcs::TemporarySaveAttractionBuildBlockInfo.Path,
          Rpcs::UseTimeTicketForCleanRobot.Path, Rpcs::PlacePipoInSegmentSlot.Path, Rpcs::GetCells.Path,
          Rpcs::GetVillageDetailById.Path, Rpcs::GetUserInfoList.Path, Rpcs::StepClearBlockEditTutorial.Path}) {
        for (int i = 0; i < 20; ++i) {
            // The answers to these bytes are not looked at. Some of them may happen to parse, and
            // then the handlers get strange values instead of a broken message.
            std::string bytes(static_cast<std::size_t>(Random::Range(1, 60)), '\0');
            for (char& byte : bytes) byte = static_cast<char>(Random::Range(0, 256));
            player.Send(path, bytes);
        }
    }
    for (const char* page : {"/v3/login", "/v3/refresh", "/v1/log/client", "/control/faults"}) {
        // First JSON that breaks off in the middle, then bytes that cannot occur in UTF-8.
        Post(page, "{\"guest_secret\":[[[");
        Post(page, std::string(100, '\xff'));
    }
    Post("/control/faults?path=nothing&delay=abc");
    EXPECT_EQ(before, player.Send(Rpcs::GetInventory2.Path, ""));
}

// All others would have to wait for the answer.
TEST_F(Calls, RefuseQuestionsThatNoGameAsks) {
    TestPlayer player = NewPlayer();
    player.Enter();
    // Asks once with 200 entries, which must pass, and once with 201, which must be refused, so
    // the limit is pinned from both sides. The types of the messages follow from the rpc, and name
    // adds one entry each time it is called.
    const auto expectEnd = [&]<class Request, class Response>(const Rpc<Request, Response>& rpc, auto name) {
        for (const int count : {200, 201}) {
            Request request;
            for (int i = 0; i < count; ++i) name(request);
            player.Call(rpc, request);
            EXPECT_EQ(count == 200 ? "" : "SVR_ERROR_10009_INVALID_PARAMETER", player.Error) << rpc.Path;
        }
    };
    expectEnd(Rpcs::GetUserInfoList, [](auto& request) { request.add_midlist("x"); });
    // Here the list of players stays at one and the kinds grow, so a limit on the players alone
    // would not do. The same kind counts each time it is repeated.
    expectEnd(Rpcs::GetUserInfoList, [](auto& request) {
        if (request.midlist().empty()) request.add_midlist("x");
        request.add_reqkindlist(SimpleUser);
    });
    expectEnd(Rpcs::GetProfileInfoListByType, [](auto& request) {
        request.set_profiletype(B);
        request.add_targetmidlist("x");
    });
    expectEnd(Rpcs::GetRepresentativeImageUrl, [&](auto& request) {
        request.set_mid(player.Mid());
        request.add_slotids(0);
    });
    expectEnd(Rpcs::GetSegmentAttractionNames, [](auto& request) { request.add_segmentguidbyteslist("x"); });
    expectEnd(Rpcs::GetBlueprintInfoListByGuid, [](auto& request) { request.add_blueprintguidbyteslist("x"); });
    expectEnd(Rpcs::GetMultiModePlayMapInfoListByGuid, [](auto& request) { request.add_mapguidlist("x"); });
    expectEnd(Rpcs::GetMultiModePlayRoomInfoListByGuid, [](auto& request) { request.add_roomguidlist("x"); });
    expectEnd(Rpcs::GetCells, [](auto& request) { request.add_cellcoords(); });
}

// Others would have to download it each time they see the player.
TEST_F(Calls, KeepNothingThatNobodyKnows) {
    TestPlayer player = NewPlayer();
    player.Enter();
    ProtoUpdateMypoAppearanceReq request;
    ProtoMypoAppearance& look = *request.mutable_mypoappearance();
    look.set_skincolorfashionkey(2);
    // Protobuf keeps fields that it does not know and writes them out again. If the message were
    // stored as it came, these 1000 bytes would come back too and break the bound of 100 below.
    look.GetReflection()->MutableUnknownFields(&look)->AddLengthDelimited(1000, std::string(1000, 'x'));
    player.Call(Rpcs::UpdateMypoAppearance, request);
    const ProtoMypoAppearance kept = player.Call(Rpcs::GetMyMypo).usermypo().mypoappearance();
    EXPECT_EQ(2, kept.skincolorfashionkey());
    EXPECT_LT(kept.ByteSizeLong(), 100);
}

// The player is read and written with each of his calls.
TEST_F(Calls, AreToldApartByLittle) {
    // The request has a megabyte and the saved player may grow to less than 100 bytes, so the
    // request itself cannot be what is kept.
    IncomingCall call{"/Call", {{"request-time", "1"}}, std::string(1 << 20, 'x')};
    Saves::Player player;
    Repeats::Keep(player, call, "answer");
    EXPECT_LT(player.ByteSizeLong(), 100);
    ASSERT_NE(nullptr, Repeats::Find(player, call));
    EXPECT_EQ("answer", *Repeats::Find(player, call));
    // Path and header stay the same and the very last byte differs, so the comparison has to cover
    // the request to its end.
    call.Request.back() = 'y';
    EXPECT_EQ(nullptr, Repeats::Find(player, call));
}

}
