/*
 * Lists blueprints that are on sale: in pages, by a search in their names, and in fixed
 * categories. Each listing starts from AllOnSale, whose result is a list of its own that can be
 * filtered and shuffled without touching the saves. PageOf then cuts out the rows that were asked
 * for, and RankInfo turns a saved blueprint into the form that is sent. No place in a list is
 * remembered between requests, so the game sends back the number it was told last.
 */
#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <span>

#include "Data/Tables/Blueprints/BlueprintSettings.h"
#include "Engine/Core/Text.h"
#include "Server/Actions/Actions.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Blueprints.h"
#include "Server/Players/Draws.h"
#include "Server/Players/Fame.h"
#include "Server/Players/Names.h"
#include "Server/Players/PlayerStore.h"

// Where players find the blueprints of others.
namespace Nimb::Server {

using namespace Protocol;

namespace {

// PageOf cuts larger requests down to this, so a game may get fewer rows than it asked for
// although more follow.
constexpr int longestPage = 100;

using BlueprintList = std::vector<Saves::Blueprint>;

// Lists that the game's makers put together, each for some sizes of plots.
struct Category {
    // The Guid is what ListCategory searches by, so it must differ between categories. Picture
    // becomes the name of a .png under the server's address. The texts are put into JSON as they
    // stand.
    const char *Guid, *Picture, *English, *Korean, *EnglishText, *KoreanText;
    std::array<std::string_view, 2> Buildings;
    ProtoCustomMagazineType Type;
    ProtoCustomMagazineCategoryInfo::ProtoButtonSize ButtonSize;

    // The whole building key must equal one of the two, so a key that merely begins alike does not
    // belong.
    bool Holds(const Saves::Blueprint& blueprint) const {
        return std::ranges::count(Buildings, blueprint.info().simpleblueprintinfo().buildingkey()) > 0;
    }
};
// The size of the array follows from its entries, and both ListCategories and ListCategory go
// through it, so a further category needs no change elsewhere.
constexpr std::array categories{Category{"6f1c0a52-0d0e-4b52-9a53-3a8f6f2b9d01",
                                         "SmallCorners",
                                         "Small corners",
                                         "작은 모퉁이",
                                         "They fit between two streets.",
                                         "길 사이에 꼭 맞습니다.",
                                         {"aAttraction1x1", "aAttraction2x2"},
                                         ProtoCustomMagazineType::Default,
                                         ProtoCustomMagazineCategoryInfo::Half},
                                Category{"6f1c0a52-0d0e-4b52-9a53-3a8f6f2b9d02",
                                         "GreatWorks",
                                         "Great works",
                                         "커다란 작품",
                                         "A neighbour shows what takes weeks to build.",
                                         "오랜 시간이 걸리는 이웃의 작품입니다.",
                                         {"aAttraction3x3", "aAttraction4x4"},
                                         ProtoCustomMagazineType::HeadTextWithProfile,
                                         ProtoCustomMagazineCategoryInfo::Normal}};
// The version is told with each category and compared when its blueprints are asked for, so it has
// to change for games to hear that theirs is old. The days on show are counted from each request,
// so the end date moves along with the clock.
constexpr int categoryVersion = 1, placeOfFirstCategory = 10, daysOnShow = 365;

BlueprintList AllOnSale(Caller& caller) {
    BlueprintList blueprints = caller.Players.AllBlueprints();
    std::erase_if(blueprints, [](const Saves::Blueprint& blueprint) { return !Blueprints::IsOnSale(blueprint); });
    return blueprints;
}

ProtoBlueprintRankInfo2 RankInfo(Caller& caller, const Saves::Blueprint& blueprint) {
    const ProtoSimpleBlueprintInfo& info = blueprint.info().simpleblueprintinfo();
    ProtoBlueprintRankInfo2 rank;
    // When the maker is not found, the user info stays unset and the rest of the row is still
    // filled in.
    if (const auto maker = caller.Players.Find(info.ownermid())) *rank.mutable_userinfo() = Fame::UserInfo(*maker);
    rank.set_blueprintguidbytes(info.blueprintguidbytes());
    rank.set_buildingkey(info.buildingkey());
    rank.set_blueprintname(info.blueprintname());
    rank.set_likecount(info.likecount());
    rank.set_buycount(blueprint.info().buycount());
    *rank.mutable_blueprint() = info.blueprint();
    // The saved time is in milliseconds and the sent one in whole seconds: 1,700,000,000,999
    // becomes 1,700,000,000, which fits an int where the milliseconds would not.
    rank.set_createunixtimesec(static_cast<int>(info.createtimemillisec() / 1000));
    rank.set_grade(info.grade());
    return rank;
}

// Youth alone is not enough, as the blueprint also needs a least number of blocks. With a limit of
// 7 days it stops being new at the very moment the seventh day is over.
bool IsNew(const Caller& caller, const Saves::Blueprint& blueprint) {
    const auto& settings = caller.Rules.Get<Data::BlueprintSettings>();
    const UtcTime published(blueprint.info().simpleblueprintinfo().createtimemillisec());
    return caller.Now < published.AddDays(settings.NewBlueprintDecideLimitDay) &&
           blueprint.info().totalblockamount() >= settings.NewBlueprintMinBlockCount;
}

bool IsPopular(const Caller& caller, const Saves::Blueprint& blueprint) {
    return blueprint.info().buycount() >= caller.Rules.Get<Data::BlueprintSettings>().PopularBlueprintDecideMinBuyCount;
}

// Cuts a page without copying, so the list must outlive the result. Of 250 blueprints, first 240
// and count 50 give the last 10. A first beyond the end gives an empty page that still points at
// the end of the list, which ListMagazine needs to work out the next number.
std::span<const Saves::Blueprint> PageOf(const BlueprintList& blueprints, int first, int count) {
    // The negative is raised to 0 before the cast. Cast as it is, -1 would become a huge number
    // and the page would begin at the end of the list instead of its start.
    const auto begin = std::min(static_cast<std::size_t>(std::max(first, 0)), blueprints.size());
    const auto length = static_cast<std::size_t>(std::clamp(count, 0, longestPage));
    return std::span(blueprints).subspan(begin, std::min(length, blueprints.size() - begin));
}

// Those that the list is about come first.
BlueprintList Recommend(Caller& caller, ProtoBlueprintReferrer list) {
    BlueprintList blueprints = AllOnSale(caller);
    std::ranges::shuffle(blueprints, Luck());
    const auto isWanted = [&](const Saves::Blueprint& blueprint) {
        return list == FromCustomizeDateRecommend ? IsNew(caller, blueprint) : IsPopular(caller, blueprint);
    };
    // Nothing is dropped here: the blueprints that are not wanted follow the others and fill the
    // page when too few are wanted. The shuffle comes first, so chance decides the order within
    // both groups. The newbie list stays merely shuffled, the customize date list prefers new
    // ones, and the other lists prefer popular ones.
    if (list != FromNewbieRecommend) std::ranges::partition(blueprints, isWanted);
    return blueprints;
}

// Most lists are chosen anew for each page. One goes on behind the number of those that have been told.
void ListMagazine(Caller& caller, const ProtoGetBlueprintRankListReq2& request, ProtoGetBlueprintRankListRes2& answer) {
    const bool isInOrder = request.blueprintreferrer() == FromSeasonSpecialBlockPool;
    const BlueprintList blueprints = isInOrder ? AllOnSale(caller) : Recommend(caller, request.blueprintreferrer());
    // Only a server with nothing on sale is refused. A page behind the end of a list is answered
    // without rows.
    if (blueprints.empty()) throw Refusal("SVR_ERROR_52710_EMPTY_RECOMMEND_BLUEPRINT_POOL");
    // An id that is not a number starts the list from the beginning. For shuffled lists the id is
    // ignored, since a place in the last shuffle means nothing in the next.
    const int first = isInOrder ? ParseInt(request.lastorderid()).value_or(0) : 0;
    const auto page = PageOf(blueprints, first, request.rowcount());
    for (const Saves::Blueprint& blueprint : page) *answer.add_rankinfolist() = RankInfo(caller, blueprint);
    // The distance from the start of the list to the end of the page is the place where the next
    // one begins. A page of 100 that starts at 100 gives "200", which comes back as lastorderid.
    answer.set_lastorderid(std::to_string(page.data() + page.size() - blueprints.data()));
}

void Search(Caller& caller, const std::string& keyword, ProtoSearchBlueprintByNameRes& answer) {
    const std::string wanted = Names::Simplify(keyword);
    // An empty word is found in every name, so without this line a search for nothing would return
    // everything on sale.
    if (wanted.empty()) return;
    for (const Saves::Blueprint& blueprint : AllOnSale(caller)) {
        const ProtoSimpleBlueprintInfo& info = blueprint.info().simpleblueprintinfo();
        // Both the name and the keyword pass through Simplify, so they are compared in the same
        // form, and the match may lie anywhere in the name.
        const bool isMatch = Names::Simplify(info.blueprintname()).find(wanted) != std::string::npos;
        if (isMatch) answer.add_blueprintguidbyteslist(info.blueprintguidbytes());
    }
}

BlueprintList BlueprintsIn(Caller& caller, const Category& category) {
    BlueprintList blueprints = AllOnSale(caller);
    std::erase_if(blueprints, [&](const Saves::Blueprint& blueprint) { return !category.Holds(blueprint); });
    return blueprints;
}

// Doubled braces are how fmt writes a single one, so the result looks like
// {"Languages":{"En":"Great works","Ko":"..."}}. The texts are not escaped, so they must not
// contain quotes or backslashes.
std::string InBothLanguages(const char* english, const char* korean) {
    return fmt::format(R"({{"Languages":{{"En":"{}","Ko":"{}"}}}})", english, korean);
}

void ListCategories(Caller& caller, ProtoGetCustomMagazineCategoryListRes& answer) {
    answer.set_needupdate(true);
    for (const Category& category : categories) {
        ProtoCustomMagazineCategoryInfo& info = *answer.add_categories();
        info.set_categoryguid(category.Guid);
        info.set_version(categoryVersion);
        // The size already includes the category that was just added, so the first one gets 11 and
        // the second 12.
        info.set_sortorder(placeOfFirstCategory + answer.categories_size());
        info.set_categorytitlejsonstr(InBothLanguages(category.English, category.Korean));
        info.set_categorydescriptionjsonstr(InBothLanguages(category.EnglishText, category.KoreanText));
        info.set_buttonsize(category.ButtonSize);
        info.set_buttonimageurl(fmt::format("{}/pages/{}.png", caller.Address, category.Picture));
        info.set_headerimageurl(info.buttonimageurl());
        info.set_enddatemillisec(caller.Now.AddDays(daysOnShow).GetValue());
        const BlueprintList blueprints = BlueprintsIn(caller, category);
        info.set_blueprintscount(static_cast<int>(blueprints.size()));
        // Without blueprints there is nobody to show.
        if (blueprints.empty()) continue;
        info.set_type(category.Type);
        // The profile shown is that of the maker of the first blueprint in the list, which the
        // check above guarantees to exist.
        info.set_midforprofile(blueprints.front().info().simpleblueprintinfo().ownermid());
    }
}

void ListCategory(Caller& caller, const ProtoGetCustomMagazineBlueprintListReq& request,
                  ProtoGetCustomMagazineBlueprintListRes& answer) {
    // The Guid is a plain character pointer, but the other side is a string, so the texts are
    // compared and not the addresses.
    const auto category = std::ranges::find(categories, request.categoryguid(), &Category::Guid);
    if (category == categories.end()) throw Refusal();
    // This only tells the game that its category is old. The blueprints are sent whichever version
    // it names.
    answer.set_needupdate(request.categoryversion() != categoryVersion);
    const BlueprintList blueprints = BlueprintsIn(caller, *category);
    for (const Saves::Blueprint& blueprint : PageOf(blueprints, request.offset(), request.count())) {
        ProtoCustomMagazineBlueprintInfo& info = *answer.add_blueprints();
        info.set_categoryguid(category->Guid);
        const std::string& guid = blueprint.info().simpleblueprintinfo().blueprintguidbytes();
        // Here the id is sent as text, while the row from RankInfo carries the same id as bytes.
        info.set_blueprintguid(BlueprintGuid::FromByteString(guid).ToString());
        *info.mutable_baseinfo() = RankInfo(caller, blueprint);
    }
    // Counts the rows that were really sent, not those asked for: offset 20 with 10 rows gives 30.
    // When none are left the offset stays as it was.
    answer.set_nextoffset(request.offset() + answer.blueprints_size());
}

void AddMagazine(CallTable& calls) {
    calls.On(Rpcs::GetBlueprintMagazineList2, ListMagazine);
    calls.On(Rpcs::SearchBlueprintByName, [](Caller& caller, const auto& request, auto& answer) {
        Search(caller, request.searchkeyword(), answer);
    });
    calls.On(Rpcs::GetCustomMagazineCategoryList,
             [](Caller& caller, const auto&, auto& answer) { ListCategories(caller, answer); });
    calls.On(Rpcs::GetCustomMagazineBlueprintList, ListCategory);
}

const RegisterCalls registeredMagazine(&AddMagazine);

}

}
