/*
 * Tests how the names, infos and alternative blocks of attractions are fetched, shared between
 * callers and kept. The fixture is itself the IAttractionApi given to the repos: it notes each
 * request and returns a task that stays open until the test completes its source. This lets a test
 * make further calls while an answer is still under way. The last test goes through the prepared
 * answers of ApiTest instead.
 */
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Texts/TextRepo.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Friends/FriendRecords.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Network/Requests/Tests/ApiTest.h"
#include "Network/World/AttractionAltBlockRepo.h"
#include "Network/World/AttractionApi.h"
#include "Network/World/AttractionInfoRepo.h"
#include "Network/World/AttractionNameRepo.h"
#include "Network/World/FillSpecialBlockApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace Rpcs = Protocol::Rpcs;

// Answers when the test wants it.
class Attractions : public ApiTest, public IAttractionApi {
protected:
    using Names = std::shared_ptr<const Protocol::ProtoGetSegmentAttractionNamesRes>;
    using Info = std::shared_ptr<const Protocol::ProtoGetAttractionInfoRes>;

    // Calls made before the source is replaced all get a task of the same source, so one SetResult
    // ends them together.
    Task<Names> GetSegmentAttractionNamesAsync(std::vector<SegmentGuid> guids) override {
        asked.push_back(guids.size());
        return nameSource.GetTask();
    }
    Task<Info> GetAttractionInfoAsync(SegmentGuid) override {
        asked.push_back(1);
        return infoSource.GetTask();
    }
    static Info InfoOf(const std::string& maker, const std::string& makerName, const std::string& name = "Tower") {
        auto info = std::make_shared<Protocol::ProtoGetAttractionInfoRes>();
        info->mutable_attractioninfo()->set_attractionname(name);
        info->mutable_originmakeruserinfo()->mutable_simpleuser()->set_mid(maker);
        info->mutable_originmakeruserinfo()->mutable_simpleuser()->set_name(makerName);
        return info;
    }

    // One entry for each request, holding the number of guids it asked for; the size of the list
    // is therefore the number of requests.
    std::vector<std::size_t> asked;
    CompletionSource<Names> nameSource;
    CompletionSource<Info> infoSource;
    AttractionNameSet names;
    const SegmentGuid tower{Guid::New()}, bridge{Guid::New()};
};

TEST_F(Attractions, AreAskedForOnce) {
    AttractionInfoRepo repo(*this, names);
    // Both calls come before any answer, so the second has to join the first.
    const auto first = repo.GetAsync(tower), second = repo.GetAsync(tower);
    infoSource.SetResult(InfoOf("maker", "Old"));
    EXPECT_EQ(Await(first), Await(second));
    EXPECT_EQ(1U, asked.size());
    // The info also delivers the name to the shared name set, without a request for names.
    EXPECT_EQ("Tower", names.TryGet(tower));

    // A newer name of their maker reaches all.
    infoSource = {};
    // The bridge has the same maker as the tower but brings the newer user name.
    const auto other = repo.GetAsync(bridge);
    infoSource.SetResult(InfoOf("maker", "New", ""));
    // The tower's info was received earlier and still shows the new name, because infos with the
    // same maker share the user.
    EXPECT_EQ("New", Await(first)->OriginMaker->User.Name);
    EXPECT_EQ(std::nullopt, names.TryGet(bridge)) << "It goes by the name of its size.";

    // 600 runs of 0.31 add up to 186, by which time the kept info is too old and the tower is
    // asked for again.
    for (int frame = 0; frame < 600; ++frame) FrameLoop::Run(0.31F);
    EXPECT_NE(Await(first), Await(repo.GetAsync(tower)));
    // The tower, the bridge and the tower once more.
    EXPECT_EQ(3U, asked.size());
}

TEST_F(Attractions, LeaveNobodyWaitingAfterAFailure) {
    AttractionInfoRepo repo(*this, names);
    const auto first = repo.GetAsync(tower), second = repo.GetAsync(tower);
    infoSource.SetException(std::make_exception_ptr(RpcException(StatusCode::Unavailable, "")));
    // The failure reaches both callers as null, not as an exception.
    EXPECT_EQ(nullptr, Await(first));
    EXPECT_EQ(nullptr, Await(second));
}

TEST_F(Attractions, GetTheirNamesTogether) {
    const TextRepo texts(nullptr);
    const BlueprintPresetTable presets({});
    const BlueprintItemRecordNameProvider localizer(texts, presets);
    AttractionNameRepo repo(names, *this, localizer);
    // This only queues the guid; the request goes out with the flush.
    const auto name = repo.GetDeferredAsync(tower);
    const auto lost = repo.FlushDeferredRequestsAsync();
    // The fresh source is in place before the old one fails, so the next flush gets a task that is
    // still open.
    std::exchange(nameSource, {}).SetException(std::make_exception_ptr(RpcException(StatusCode::Unavailable, "")));
    EXPECT_THROW(Await(lost), RpcException);
    const auto first = repo.FlushDeferredRequestsAsync(), second = repo.FlushDeferredRequestsAsync();
    // The failed flush throws to whoever flushed, but the name stays queued and the next flush
    // asks for it again.
    EXPECT_FALSE(name.IsCompleted());
    // Whoever is woken may need the next name.
    const auto next = [](AttractionNameRepo& woken, Task<std::optional<std::string>> before,
                         SegmentGuid other) -> Task<std::optional<std::string>> {
        // The lambda is a coroutine, so it takes all it needs as parameters. Captures would be
        // gone with the temporary lambda after this first suspension.
        co_await before;
        const auto name = woken.GetDeferredAsync(other);
        woken.FlushDeferredRequestsAsync();
        co_return co_await name;
    }(repo, name, bridge);
    const auto answer = std::make_shared<Protocol::ProtoGetSegmentAttractionNamesRes>();
    answer->add_attractionnameinfos()->set_segmentguidbytes(tower.ToByteString());
    answer->mutable_attractionnameinfos(0)->set_name("Tower");
    nameSource.SetResult(answer);
    EXPECT_EQ("Tower", Await(name));
    EXPECT_TRUE(first.IsCompleted() && second.IsCompleted());
    // The source is already completed with an answer that names only the tower, so the bridge ends
    // without a name.
    EXPECT_EQ(std::nullopt, Await(next));
    // The failed flush, the two joined flushes and the one for the bridge.
    EXPECT_EQ(3U, asked.size());
}

TEST_F(Attractions, HearOfGifts) {
    const auto blocks = TableLoadUtils::ParseTable<BlockDetailTable>(R"([
        {"Key": 3, "Grade": 1, "AltBlockKey": 4}, {"Key": 4, "Grade": -1}, {"Key": 5, "Grade": -1}])");
    const ReplacementBlockTable replacements(*blocks);
    ReceiveSpecialBlockGiftAvailableRecord receivable(std::vector{tower});
    FillSpecialBlockApi api(*sender, replacements);
    AttractionAltBlockRepo repo(api, replacements, *blocks, receivable);
    Protocol::ProtoGetAttractionAlterBlockInfosRes answer;
    auto& info = *answer.add_alterblockinfos();
    info.set_specialblockkey(3);
    info.set_initialalterblockcount(3);
    info.set_filledblockcount(1);
    info.set_giftblockcount(1);
    Answer(Rpcs::GetAttractionAlterBlockInfos, answer);

    // Five blocks of key 3, then three of its alternative, key 4, and one of key 5, which has
    // nothing to do with key 3.
    std::vector<BlockNode> nodes(5, {BlockKey(3), {}});
    nodes.resize(8, {BlockKey(4), {}});
    nodes.resize(9, {BlockKey(5), {}});
    const auto record = Await(repo.GetAsync(tower, StructureModel(nodes), AttractionAltBlockRepo::Update::IfUnknown));
    // 5 special and 3 alternative blocks make 8; the block of key 5 is left out.
    EXPECT_EQ(8, record->Infos()[0].TotalSpecialAndAltBlockAmount);
    // Of the 3 alternative blocks at the start 1 has been filled, which leaves 2 of the 8 open.
    EXPECT_EQ(6, record->Infos()[0].FilledAmount);
    // The answer held one gift, so taking it leaves none and the tower is no longer listed as
    // having gifts.
    repo.DecreaseGift(tower, std::vector{BlockKey(3)});
    EXPECT_FALSE(receivable.Contains(tower));

    const auto received = Await(api.ReceiveSpecialBlockGiftAsync(tower, {{0, nodes[5]}, {1, nodes[6]}}));
    // Both nodes are of key 4, so one distinct key is unlocked while two gifts are used up.
    EXPECT_EQ(1U, received.Transaction.First<UnlockBlockCommand>()->UnlockedBlockKeys.size());
    EXPECT_EQ(2U, received.Transaction.First<DecreaseSpecialBlockGiftCommand>()->SpecialBlockKeys.size());
}

}
