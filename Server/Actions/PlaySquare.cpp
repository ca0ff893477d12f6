/*
 * Answers the calls with which players keep favorites among published maps, like or dislike them,
 * look maps up by id, get recommendations and search by name. AddMapLists binds each call to a
 * function above it, and the static object at the end registers it. Favorites and verdicts live in
 * the caller's own save, while the like count lives in the map, so a review writes to both.
 * Published status decides nearly everything here, and a favorite that loses it stays in the save
 * until the next addition sweeps it out or the player removes it.
 */
#include <algorithm>

#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Names.h"
#include "Server/Players/OwnMaps.h"
#include "Server/Players/PlayerStore.h"

// Where players find games that others have made, and say what they think of them.
namespace Nimb::Server {

using namespace Protocol;

namespace {

constexpr const char* noPlayMap = "SVR_ERROR_56000_NOT_EXIST_MULTI_MODE_PLAY_MAP_INFO";

bool IsPublished(const Saves::PlayMap& map) { return map.info().status() == MultiModePlayMapStatusPublished; }

// The checks go from the map to the list, and the first that fails names the refusal: a missing or
// deleted map, one that is not published, a duplicate, then a full list.
void AddFavorite(Caller& caller, const std::string& guid, ProtoMultiModeFavoritePlayMapInfo& answer) {
    const auto map = caller.Players.FindPlayMap(guid);
    if (!map || map->info().status() == MultiModePlayMapStatusDeleted) throw Refusal(noPlayMap);
    if (!IsPublished(*map)) throw Refusal("SVR_ERROR_56005_MULTI_MODE_PLAY_MAP_IS_NOT_PUBLISHED_STATUS");
    auto& favorites = *caller.Player.mutable_playmaps()->mutable_favorites();
    if (std::ranges::count(favorites, guid, &ProtoMultiModeFavoritePlayMapInfo::playmapguid) > 0) {
        throw Refusal("SVR_ERROR_56015_ALREADY_FAVORITE_MULTI_MODE_PLAY_MAP");
    }
    // Nobody sees those that are gone, so that nobody can make room.
    const auto isGone = [&](const ProtoMultiModeFavoritePlayMapInfo& favorite) {
        const auto known = caller.Players.FindPlayMap(favorite.playmapguid());
        return !known || !IsPublished(*known);
    };
    // The sweep has to come before the count: with a limit of 50 and 50 favorites of which two are
    // gone, 48 remain and the new one fits.
    favorites.erase(std::remove_if(favorites.begin(), favorites.end(), isGone), favorites.end());
    if (favorites.size() >= caller.Rules.Get<Data::MultiPlaySettings>().PlayMapMaxFavoritesCount) {
        throw Refusal("SVR_ERROR_56013_MULTI_MODE_FAVORITE_PLAY_MAP_EXCEEDED_MAXIMUM");
    }
    // The answer is filled first and then copied into the save, so that the client and the save
    // hold the same time.
    answer.set_playmapguid(guid);
    answer.set_createunixtimemillisec(caller.Now.GetValue());
    *favorites.Add() = answer;
}

// The map itself is not looked up, so a favorite can be removed even when its map no longer
// exists.
void RemoveFavorite(Caller& caller, const std::string& guid) {
    auto& favorites = *caller.Player.mutable_playmaps()->mutable_favorites();
    const auto favorite = std::ranges::find(favorites, guid, &ProtoMultiModeFavoritePlayMapInfo::playmapguid);
    if (favorite == favorites.end()) {
        throw Refusal("SVR_ERROR_56014_NOT_EXISTS_MULTI_MODE_USER_FAVORITE_PLAY_MAP");
    }
    favorites.erase(favorite);
}

// Each favorite goes into exactly one of two lists. A map that still exists but is not published
// is reported among the deleted ones, and the save is left as it is.
void ListFavorites(Caller& caller, ProtoGetMultiPlayMapFavoriteInfosRes& answer) {
    for (const ProtoMultiModeFavoritePlayMapInfo& favorite : caller.Player.playmaps().favorites()) {
        const auto map = caller.Players.FindPlayMap(favorite.playmapguid());
        if (map && IsPublished(*map)) {
            *answer.add_favoritemultimodeplaymapinfos() = favorite;
        } else {
            answer.add_deletedmultimodeplaymapguidlist(favorite.playmapguid());
        }
    }
}

// One verdict for each map. Whoever thinks better of it changes his.
void Review(Caller& caller, const std::string& guid, bool isLike) {
    const auto map = caller.Players.FindPlayMap(guid);
    // Unlike AddFavorite, this gives the same refusal for a map that is missing and for one that
    // is not published.
    if (!map || !IsPublished(*map)) throw Refusal(noPlayMap);
    if (map->info().ownermid() == caller.Mid) {
        throw Refusal("SVR_ERROR_56020_CANT_REVIEW_OWN_MULTI_MODE_PLAY_MAP");
    }
    auto& verdicts = *caller.Player.mutable_playmaps()->mutable_likes();
    const auto last = verdicts.find(guid);
    // False stands both for a dislike and for no verdict at all. That is why the next test also
    // asks whether there is a verdict: without that, a first dislike would be refused as a
    // repeated one.
    const bool liked = last != verdicts.end() && last->second;
    if (last != verdicts.end() && liked == isLike) {
        throw Refusal(isLike ? "SVR_ERROR_56018_CANT_LIKE_MULTI_MODE_PLAY_MAP_ONE_MORE"
                             : "SVR_ERROR_56019_CANT_DISLIKE_MULTI_MODE_PLAY_MAP_ONE_MORE");
    }
    // The old verdict was copied into liked before this write. An existing entry is overwritten
    // here, and reading it through last afterwards would give the new verdict.
    verdicts[guid] = isLike;
    // A first like adds 1 - 0 and a first dislike 0 - 0. Turning a like into a dislike adds 0 - 1,
    // and the other way round 1 - 0, so dislikes are not counted anywhere.
    map->mutable_info()->set_likecount(map->info().likecount() + int{isLike} - int{liked});
    caller.Players.SavePlayMap(*map);
}

// Those of others that are not finished are nobody's business.
void ListMaps(Caller& caller, const ProtoGetMultiModePlayMapInfoListByGuidReq& request,
              ProtoGetMultiModePlayMapInfoListByGuidRes& answer) {
    for (const std::string& guid : Bounded(request.mapguidlist())) {
        const auto map = caller.Players.FindPlayMap(guid);
        // Unknown ids are passed over without a refusal, so the answer can be shorter than the
        // request and positions in the two do not match.
        if (!map) continue;
        const bool isHidden = map->info().status() == MultiModePlayMapStatusCreating;
        if (!isHidden || map->info().ownermid() == caller.Mid) {
            *answer.add_playmapinfolist() = OwnMaps::InfoOf(caller, *map);
        }
    }
}

// What many have played and liked comes first, then the newest.
std::vector<Saves::PlayMap> PublishedMaps(Caller& caller) {
    const auto& [plays, likes] = caller.Rules.Get<Data::MultiPlaySettings>().PlayMapRecommendCondition;
    std::vector<Saves::PlayMap> maps = caller.Players.AllPlayMaps();
    // The vector is a copy, so filtering and sorting it leaves the store alone.
    std::erase_if(maps, [](const Saves::PlayMap& map) { return !IsPublished(map); });
    std::ranges::stable_sort(maps, {}, [&](const Saves::PlayMap& map) {
        const bool isPopular = map.info().playcount() >= plays && map.info().likecount() >= likes;
        // False sorts before true, and so does the smaller number, hence both negations. Popular
        // maps published at 100 and 200 and an unpopular one at 300 come out as 200, 100, 300.
        // Equal keys keep the order of the store.
        return std::pair(!isPopular, -map.info().publishedunixtimemillisec());
    });
    return maps;
}

void SearchMaps(Caller& caller, const std::string& keyword, ProtoSearchMultiModePlayMapRes& answer) {
    const std::string wanted = Names::Simplify(keyword);
    // An empty text is found in every name, so without this line a keyword that simplifies to
    // nothing would return all published maps.
    if (wanted.empty()) return;
    for (const Saves::PlayMap& map : PublishedMaps(caller)) {
        // Both sides are simplified in the same way, and the keyword may stand anywhere in the
        // name.
        const bool isMatch = Names::Simplify(map.info().mapname()).find(wanted) != std::string::npos;
        if (isMatch) answer.add_playmapguidlist(map.info().playmapguid());
    }
}

void AddMapLists(CallTable& calls) {
    calls.On(Rpcs::AddMultiModePlayMapFavorite, [](Caller& caller, const auto& request, auto& answer) {
        AddFavorite(caller, request.playmapguid(), *answer.mutable_multimodefavoriteplaymapinfo());
    });
    calls.On(Rpcs::DeleteMultiModePlayMapFavorite,
             [](Caller& caller, const auto& request, auto&) { RemoveFavorite(caller, request.playmapguid()); });
    calls.On(Rpcs::GetMultiModePlayMapFavoriteInfos,
             [](Caller& caller, const auto&, auto& answer) { ListFavorites(caller, answer); });
    calls.On(Rpcs::GetMultiModePlayMapInfoListByGuid, ListMaps);
    calls.On(Rpcs::ReviewMultiModePlayMap, [](Caller& caller, const auto& request, auto&) {
        Review(caller, request.playmapguid(), request.islike());
    });
    // All published maps are sent. The thresholds for popularity decide the order, not who is in
    // the list.
    calls.On(Rpcs::GetMultiModeRecommendPlayMapList, [](Caller& caller, const auto&, auto& answer) {
        for (const Saves::PlayMap& map : PublishedMaps(caller)) answer.add_playmapguidlist(map.info().playmapguid());
    });
    calls.On(Rpcs::SearchMultiModePlayMap,
             [](Caller& caller, const auto& request, auto& answer) { SearchMaps(caller, request.keyword(), answer); });
}

const RegisterCalls registeredMapLists(&AddMapLists);

}

}
