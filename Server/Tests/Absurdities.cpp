/*
 * Sends the server requests that no proper game would send, and checks that it refuses them or at
 * least stays usable. Nonsense fills messages of whatever type by protobuf's reflection, and
 * Absurdities sends them to the methods of eight services before a real client enters the same
 * village. Forgeries works the other way round: its requests are sensible but for a chosen value,
 * and most stand beside an accepted case, which shows that the refusal is due to that value. Both
 * work through a TestPlayer, whose Error tells after each call how it went.
 */
#include <google/protobuf/descriptor.h>
#include <google/protobuf/dynamic_message.h>

#include <limits>
#include <random>

#include "Engine/Platform/Paths.h"
#include "Protocol/Codecs.h"
#include "Server/Tests/Game.h"
#include "Server/Tests/ServerTest.h"
#include "Services/AuthService.pb.h"
#include "Services/CommunityService.pb.h"
#include "Services/UserService.pb.h"
#include "Services/WorldService.pb.h"

namespace Nimb::Server {

using namespace google::protobuf;

namespace {

// Fills messages with values that make no sense together, though some of them exist.
class Nonsense {
public:
    // The same seed gives the same messages in the same build, so a failure can be repeated.
    // Neither list may be empty, since Pick needs at least one choice.
    Nonsense(unsigned seed, std::vector<std::string> texts, std::vector<std::string> guids)
        : _luck(seed), _texts(std::move(texts)), _guids(std::move(guids)) {}

    // Goes through the fields that the descriptor names, and calls itself through Set for messages
    // within messages. Types can contain themselves, so the depth has a limit: messages at depths
    // 0 to 4 get values, those at depth 5 stay empty.
    void Fill(Message& message, int depth = 0) {
        const Descriptor& type = *message.GetDescriptor();
        for (int i = 0; i < type.field_count(); ++i) {
            const FieldDescriptor& field = *type.field(i);
            // A list gets 0 to 2 entries. A single field is set three times out of four, so the
            // server also meets missing values.
            const int count = field.is_repeated() ? Pick(3) : Pick(4) > 0;
            for (int j = 0; j < count && depth < 5; ++j) Set(message, field, depth);
        }
    }

private:
    // Gives an index from 0 to count - 1.
    int Pick(std::size_t count) { return std::uniform_int_distribution(0, static_cast<int>(count) - 1)(_luck); }
    // Mixes small and large numbers with negative ones and both ends of int, where a sum or a
    // product easily leaves the range.
    int Number() {
        constexpr int numbers[] = {0,
                                   1,
                                   2,
                                   3,
                                   5,
                                   16,
                                   100,
                                   1002,
                                   2'000'000,
                                   47'000'035,
                                   999,
                                   1004,
                                   2003,
                                   1'000'000,
                                   -1,
                                   -7,
                                   std::numeric_limits<int>::max(),
                                   std::numeric_limits<int>::min()};
        return numbers[Pick(std::size(numbers))];
    }

    // Reflection has one set of calls for lists and another for single fields, and protobuf aborts
    // when the wrong one is used. Hence the choice by isList.
    void Set(Message& message, const FieldDescriptor& field, int depth) {
        const Reflection& reflection = *message.GetReflection();
        const bool isList = field.is_repeated();
        switch (field.cpp_type()) {
            case FieldDescriptor::CPPTYPE_MESSAGE:
                // The new message belongs to the one around it, so nothing has to be freed here.
                return Fill(
                    isList ? *reflection.AddMessage(&message, &field) : *reflection.MutableMessage(&message, &field),
                    depth + 1);
            case FieldDescriptor::CPPTYPE_STRING: {
                // Strings and bytes share one C++ type, and only the declared type tells them
                // apart. Bytes are filled from the guids.
                const auto& choices = field.type() == FieldDescriptor::TYPE_BYTES ? _guids : _texts;
                const std::string& text = choices[static_cast<std::size_t>(Pick(choices.size()))];
                return isList ? reflection.AddString(&message, &field, text)
                              : reflection.SetString(&message, &field, text);
            }
            case FieldDescriptor::CPPTYPE_INT32:
                return isList ? reflection.AddInt32(&message, &field, Number())
                              : reflection.SetInt32(&message, &field, Number());
            case FieldDescriptor::CPPTYPE_INT64:
                return isList ? reflection.AddInt64(&message, &field, Number())
                              : reflection.SetInt64(&message, &field, Number());
            case FieldDescriptor::CPPTYPE_BOOL: return reflection.SetBool(&message, &field, Pick(2) > 0);
            // Half of the single values lie between 0 and 4, where enums tend to have their
            // values. The others come from Number and mostly lie outside.
            case FieldDescriptor::CPPTYPE_ENUM:
                return isList ? reflection.AddEnumValue(&message, &field, Number())
                              : reflection.SetEnumValue(&message, &field, Pick(2) ? Pick(5) : Number());
            // Fields of other kinds, such as unsigned or floating-point numbers, stay unset.
            default: return;
        }
    }

    std::mt19937 _luck;
    const std::vector<std::string> _texts, _guids;
};

// SendTo leaves these two out. The test enters the world by itself, before and after the nonsense.
bool EndsTheTest(const std::string& rpc) { return rpc == "QuitGameAccount" || rpc == "EnterWorld2"; }

}

class Absurdities : public ServerTest {
protected:
    Absurdities() { Paths::SetPersistentData(folder); }
    // This runs before the destructor of ServerTest, so the frame loop ends while the members of
    // the base still exist.
    ~Absurdities() override { FrameLoop::Shutdown(); }

    // Needs no generated class for the requests, since the factory builds them from the
    // descriptors. The factory has to outlive each message made from its prototypes.
    void SendTo(const ServiceDescriptor& service, TestPlayer& player, Nonsense& nonsense) {
        DynamicMessageFactory messages;
        for (int i = 0; i < service.method_count(); ++i) {
            const MethodDescriptor& rpc = *service.method(i);
            // Ten requests go to each method. Numbers 2, 5 and 8 are cut to half their bytes, so
            // that parsing has to cope with broken input too.
            for (int j = 0; j < 10 && !EndsTheTest(rpc.name()); ++j) {
                const std::unique_ptr<Message> request(messages.GetPrototype(rpc.input_type())->New());
                nonsense.Fill(*request);
                // The partial form does not insist on required fields, which Fill may have left
                // out.
                std::string bytes = request->SerializePartialAsString();
                // Some arrive in part.
                if (j % 3 == 2) bytes.resize(bytes.size() / 2);
                player.Send("/" + service.full_name() + "/" + rpc.name(), bytes);
                // Some calls are for play rooms alone.
                const auto isRefusal = testing::AnyOf("", testing::StartsWith("SVR_ERROR"), "There is no such room.");
                // An empty error means that the server took the request. Other texts would be
                // failures of another kind than a refusal. A failed ASSERT leaves SendTo alone,
                // and the test goes on with the next service.
                ASSERT_THAT(player.Error, isRefusal) << rpc.full_name();
            }
        }
    }
};

// Whatever the server makes of them, the client can enter the village afterwards, and nobody owes anything.
TEST_F(Absurdities, LeaveAVillageThatTheClientCanEnter) {
    const std::string login = Post("/v3/login", R"({"guest_secret":""})");
    TestPlayer player = Register(login);
    // This first entry supplies a real player and real segments for the lists below.
    const Protocol::ProtoEnterWorld2Res world = player.Enter();
    // Names stand beside texts that are empty, cut off, overlong or, like 99999999999999, too
    // large for 32 bits. A name that the server knows gets a request past the first lookup and
    // into the code behind it.
    std::vector<std::string> texts{"",
                                   "Home",
                                   "rCottage",
                                   "aAttraction2x2",
                                   "sBakery",
                                   "1_16_16",
                                   "1_17_18",
                                   "neighbor2",
                                   "neighbor3",
                                   "Town",
                                   "Railway",
                                   "Rides",
                                   "Costume2003",
                                   "Windmill",
                                   "Cosmo#1003",
                                   "LikeVillage",
                                   "-1",
                                   "99999999999999",
                                   "{\"a\":[",
                                   std::string(5000, 'a')};
    texts.push_back(world.simpleuserinfo().mid());
    std::vector<std::string> guids{"", "short", std::string(5000, 'b')};
    // With real guids among the wrong ones, some requests reach the player's own segments.
    for (const auto& segment : world.villagedetailinfo().segments()) guids.push_back(segment.segmentguidbytes());

    // The lists are copied here, so they have to be complete by now.
    Nonsense nonsense(7, texts, guids);
    for (const char* file :
         {"Services/AuthService.proto", "Services/UserService.proto", "Services/WorldService.proto",
          "Services/CommunityService.proto", "Services/MultiModeService.proto", "Services/NotiService.proto",
          "Services/PingService.proto", "Services/CheatService.proto"}) {
        // The pool knows only files whose generated code is linked into the test. For others
        // FindFileByName gives null.
        SendTo(*DescriptorPool::generated_pool()->FindFileByName(file)->service(0), player, nonsense);
    }
    const Protocol::ProtoEnterWorld2Res after = player.Enter();
    // A negative amount would mean that some request made him pay more than he had.
    for (const auto& currency : after.currencyinfos()) {
        EXPECT_GE(currency.freeamount(), 0) << currency.currencytype();
        EXPECT_GE(currency.paidamount(), 0) << currency.currencytype();
    }
    FixedClock clock{now};
    // The client logs in with the same account and so meets the village as the nonsense has left
    // it.
    Game game(server->GamePort(), TextIn(login, "mid"), TextIn(login, "game_access_token"), clock);
    EXPECT_NE("", game.Describe());
}

// Right requests but for one value, which no game sends and which would stay.
class Forgeries : public ServerTest {
protected:
    // True when the call left no error. The text stays in player.Error until the next call, for
    // tests that want to look closer.
    template <class Request, class Response>
    bool Accepts(const Protocol::Rpc<Request, Response>& rpc, const Request& request) {
        player.Call(rpc, request);
        return player.Error.empty();
    }
    // Searches the village as it was on entering, so the building must have stood there from the
    // start. The result of the search is used unchecked.
    std::string GuidOf(const std::string& building) const {
        const auto& segments = world.villagedetailinfo().segments();
        return std::ranges::find(segments, building, &Protocol::ProtoSegment::buildingkey)->segmentguidbytes();
    }
    // Takes the guid from the answer, since world does not learn of later buildings.
    std::string Build(const std::string& building) {
        return player.Call(Protocol::Rpcs::BuildSegment, SiteFor(building)).segment().segmentguidbytes();
    }

    // The order matters: members are initialized as they are declared, and world is fetched
    // through player. Each test has a fixture, and so a player, of its own.
    TestPlayer player = NewPlayer();
    const Protocol::ProtoEnterWorld2Res world = player.Enter();
};

TEST_F(Forgeries, StandInNoAttraction) {
    // Poses 2 and -1 pass while 3 is refused, so the special value -1 must not fall to a plain
    // check of the range.
    constexpr int mannequin = 325, randomPose = -1, noDirection = 7;
    const struct {
        const char* Name;
        int Pipo, Height, Rotation, Pose;
        bool IsAccepted;
    } cases[] = {{"as the game sends it", 1, 0, 0, 2, true},      {"any pose", 1, 0, 0, randomPose, true},
                 {"somebody else's Pipo", 9, 0, 0, 0, false},     {"in the sky", 1, 30'000, 0, 0, false},
                 {"turned nowhere", 1, 0, noDirection, 0, false}, {"a pose that there is not", 1, 0, 0, 3, false}};
    for (const auto& [name, pipo, height, rotation, pose, isAccepted] : cases) {
        // Made anew for each case, so that no mannequin of an earlier one comes along.
        Protocol::ProtoUpdateAttractionMannequinInfoReq request;
        request.set_segmentguidbytes(GuidOf("aAttraction2x2"));
        Protocol::ProtoMannequinPlaceInfo& place = *request.add_mannequinplaceinfolist();
        place.set_mannequinblockkey(mannequin);
        place.set_perkpipokey(pipo);
        place.mutable_pos()->set_y(height);
        place.set_rot(rotation);
        place.set_pose(pose);
        EXPECT_EQ(isAccepted, Accepts(Protocol::Rpcs::UpdateAttractionMannequinInfo, request)) << name;
    }
}

TEST_F(Forgeries, AreBuiltNowhere) {
    constexpr int cube = 1, noBlock = 999'999, noDirection = 7;
    const struct {
        const char* Name;
        int Block, Rotation;
        bool IsAccepted;
    } cases[] = {{"as the game sends it", cube, 1, true},
                 {"turned nowhere", cube, noDirection, false},
                 {"a block that there is not", noBlock, 0, false}};
    // Only the step at the end needs this guid. The drafts name the building by its key.
    const std::string cottage = Build("rCottage");
    for (const auto& [name, block, rotation, isAccepted] : cases) {
        Protocol::ProtoTemporarySaveBlockEditTutorialReq request;
        request.set_buildingkey("rCottage");
        Protocol::Block& forged = *request.mutable_structure()->add_blocks();
        forged.set_key(block);
        forged.set_rot(rotation);
        EXPECT_EQ(isAccepted, Accepts(Protocol::Rpcs::TemporarySaveBlockEditTutorial, request)) << name;
    }
    Protocol::ProtoStepClearBlockEditTutorialReq step;
    step.set_segmentguidbytes(cottage);
    // The segment is a real one, so the negative step is what remains to be refused.
    step.set_step(-1);
    EXPECT_FALSE(Accepts(Protocol::Rpcs::StepClearBlockEditTutorial, step));
}

// Whoever comes by has to draw it all.
TEST_F(Forgeries, CoverNoVillageWithRoadsOrBlocks) {
    // The limit lies from 9,000 up to below 10,000 tiles. Equal tiles shrink to few bytes under
    // LZ4, so the size of the request says little about their number.
    for (const int count : {9'000, 10'000}) {
        Protocol::ProtoUpdateSegmentPlacementReq paving;
        paving.set_needupdateroads(true);
        paving.set_roadbytes(Protocol::RoadTileMapCodec::EncodeToLZ4(RoadTileMap(std::vector<RoadTileModel>(count))));
        EXPECT_EQ(count == 9'000, Accepts(Protocol::Rpcs::UpdateSegmentPlacement, paving)) << count;
    }
    // They stand for special blocks, and cost nothing.
    constexpr int freeBlock = 240;
    Protocol::ProtoBuildAttractionReq site;
    *site.mutable_buildsegmentreq() = SiteFor("aAttraction2x2");
    Protocol::ProtoTemporarySaveAttractionBuildBlockInfoReq draft;
    draft.set_segmentguidbytes(
        player.Call(Protocol::Rpcs::BuildAttraction, site).buildsegmentres().segment().segmentguidbytes());
    // The draft keeps its blocks between the rounds: it has 200 in the first, which is accepted,
    // and 400 in the second, which is not.
    for (const bool isAccepted : {true, false}) {
        for (int i = 0; i < 200; ++i) draft.mutable_structure()->add_blocks()->set_key(freeBlock);
        EXPECT_EQ(isAccepted, Accepts(Protocol::Rpcs::TemporarySaveAttractionBuildBlockInfo, draft));
    }
}

TEST_F(Forgeries, PayNothing) {
    Protocol::ProtoRegisterUserNameReq name;
    name.set_username("Somebody");
    EXPECT_FALSE(Accepts(Protocol::Rpcs::RegisterUserName, name)) << "Each name but the first has its price.";
    // Three times as many are one less than none.
    Protocol::ProtoReceiveCityRatingCycleRewardsReq ratings;
    // 3 * 1,431,655,765 is 4,294,967,295, which is -1 when held in 32 signed bits. A price
    // reckoned that way would seem to be covered by whatever the player has.
    ratings.set_lastcycleforreceiverewards(1'431'655'765);
    EXPECT_FALSE(Accepts(Protocol::Rpcs::ReceiveCityRatingCycleRewards, ratings));
    // Accepts is false for every kind of error. This line demands a refusal by the rules and not
    // some other failure.
    EXPECT_THAT(player.Error, testing::StartsWith("SVR_ERROR")) << "The server is busy.";
}

}
