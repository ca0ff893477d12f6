/*
 * Finds addresses of village pictures, downloads the pictures and keeps them for reuse. The
 * player's own addresses and pictures live in the record; pictures of others are kept in a cache
 * with their address and time of last use. GetImageAsync tries what is stored, then looks up a
 * missing address, then downloads. A loop started by the constructor drops cached pictures that
 * nobody has used for a while.
 */
#include "Features/Showcase/Pictures/RepresentativeImageRepo.h"

#include <algorithm>

#include "Base/Types/EnumHelper.h"
#include "Engine/Assets/TextureDownload.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Model/Records/Cities/RepresentativeImageRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Network/Player/RepresentativeImageApi.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger representativeImageLogger("RepresentativeImageRepo");
constexpr double maxStoreTime = 300, downloadTimeout = 15;
// That of the server.
constexpr std::int64_t largestPicture = 2 << 20;

}

RepresentativeImageRepo::RepresentativeImageRepo(const UserRecord& user, RepresentativeImageRecord& own,
                                                 Network::IRepresentativeImageApi& api)
    : _userRecord(user), _representativeImageRecord(own), _representativeImageApi(api) {
    // Not awaited, since the loop has no end of its own.
    WatchCachedImageAsync();
}

Task<std::vector<std::string>> RepresentativeImageRepo::GetUserRepresentativeImageUrlAsync(Mid mid) {
    return GetUserRepresentativeImageUrlAsync(std::move(mid), EnumHelper::GetValues<RepresentativeImageSlotType>());
}

Task<std::vector<std::string>> RepresentativeImageRepo::GetUserRepresentativeImageUrlAsync(Mid mid, Slots slots) {
    // One place for each slot, indexed by its number, whichever slots are asked for. Asking for
    // one slot still gives the full length, and an empty string means that no address is known.
    std::vector<std::string> urls(static_cast<std::size_t>(EnumHelper::GetTotalCount<RepresentativeImageSlotType>()));
    const auto urlOf = [&](int slot) -> std::string& { return urls.at(static_cast<std::size_t>(slot)); };
    if (mid == _userRecord.Mid) {
        for (const auto slot : slots) urlOf(static_cast<int>(slot)) = _representativeImageRecord[slot];
        co_return urls;
    }
    const auto answer = co_await _representativeImageApi.GetRepresentativeImageUrlAsync(mid, slots);
    for (const auto& image : answer->representativeimageurls()) {
        // Checked before urlOf, whose at() throws for a number out of range; a slot nobody asked
        // for is passed over.
        const bool isAskedFor = std::ranges::count(slots, RepresentativeImageSlotType(image.slotid())) > 0;
        // If a slot comes twice, its first address that is not empty stays.
        if (isAskedFor && urlOf(image.slotid()).empty()) urlOf(image.slotid()) = image.url();
    }
    co_return urls;
}

Task<std::string> RepresentativeImageRepo::GetUserRepresentativeImageUrlAsync(RepresentativeImageKey key) {
    const std::vector<std::string> urls = co_await GetUserRepresentativeImageUrlAsync(key.Mid, Slots{key.SlotType});
    // The other places are empty, so the slot's own index has to be used.
    co_return urls.at(static_cast<std::size_t>(key.SlotType));
}

Task<std::vector<bool>> RepresentativeImageRepo::ExistUserRepresentativeImageAsync(Mid mid) {
    const std::vector<std::string> urls = co_await GetUserRepresentativeImageUrlAsync(std::move(mid));
    std::vector<bool> exist;
    for (const std::string& url : urls) exist.push_back(!url.empty());
    co_return exist;
}

Task<RepresentativeImageRepo::Picture> RepresentativeImageRepo::GetMyImageAsync(RepresentativeImageSlotType slot) {
    return GetImageAsync({_userRecord.Mid, slot});
}

Task<RepresentativeImageRepo::Picture> RepresentativeImageRepo::GetImageAsync(RepresentativeImageKey key,
                                                                              std::string url) {
    if (key.Mid == _userRecord.Mid) {
        // The record decides for the player's own pictures, so an address passed in is overridden.
        url = _representativeImageRecord[key.SlotType];
        const Picture known = _representativeImageRecord.TryGetImage(key.SlotType);
        // With neither a picture nor an address the result is null right away.
        if (known || url.empty()) return Task<Picture>::FromResult(known);
    } else if (const Stored* stored = FindStored(key, url)) {
        return Task<Picture>::FromResult(stored->Image);
    }
    // Reached for other players alone, as own slots without an address have returned above.
    if (url.empty()) return FindAndGetAsync(std::move(key));
    // Keyed by address, so requests for the same picture meet at one entry.
    return _requests.Get(url, [&] { return DownloadAsync(std::move(key), url); });
}

// Another address says that there is a new picture.
const RepresentativeImageRepo::Stored* RepresentativeImageRepo::FindStored(const RepresentativeImageKey& key,
                                                                           const std::string& url) {
    const auto found = _imageCache.find(key);
    // An empty address accepts whatever is stored. A different one counts as not found, and a
    // successful download then overwrites the entry.
    if (found == _imageCache.end() || (!url.empty() && url != found->second.Url)) return nullptr;
    found->second.LastUse = Time::UnscaledNow();
    return &found->second;
}

Task<RepresentativeImageRepo::Picture> RepresentativeImageRepo::FindAndGetAsync(RepresentativeImageKey key) {
    try {
        std::string url = co_await GetUserRepresentativeImageUrlAsync(key);
        // Calls back with an address that is not empty, so it cannot end up here again.
        if (!url.empty()) co_return co_await GetImageAsync(std::move(key), std::move(url));
    } catch (const OperationCancelledException&) {
        throw;
    } catch (const Exception&) {
        representativeImageLogger.Exception(std::current_exception());
    }
    // Null both when there is no address and when the lookup failed; the caller cannot tell which.
    co_return nullptr;
}

Task<RepresentativeImageRepo::Picture> RepresentativeImageRepo::DownloadAsync(RepresentativeImageKey key,
                                                                              std::string url) {
    TextureDownload download = co_await DownloadTextureAsync(url, downloadTimeout, largestPicture);
    if (!download.Texture) {
        representativeImageLogger.Error("이미지 다운로드에 실패하였습니다. Error: " + download.Error);
        co_return nullptr;
    }
    const Picture picture = std::move(download.Texture);
    picture->Wrap = WrapMode::Clamp;
    // Pictures of others go to the cache. An own one goes to the record if its address is still
    // the current one, as the player may have replaced it during the download. The caller gets the
    // picture either way.
    if (key.Mid != _userRecord.Mid) {
        _imageCache.insert_or_assign(key, Stored{picture, std::move(url), Time::UnscaledNow()});
    } else if (url == _representativeImageRecord[key.SlotType]) {
        _representativeImageRecord.UpdateImageCache(key.SlotType, std::move(url), picture);
    }
    co_return picture;
}

void RepresentativeImageRepo::ReplaceMyImage(RepresentativeImageSlotType slot, std::string url, Picture picture) {
    _representativeImageRecord.UpdateImageCache(slot, std::move(url), std::move(picture));
    // Comes after the update, so listeners who read the record find the new picture.
    OnReplace({_userRecord.Mid, slot});
}

Task<> RepresentativeImageRepo::WatchCachedImageAsync() {
    while (true) {
        co_await Delay(1);
        DropUnused();
    }
}

void RepresentativeImageRepo::DropUnused() {
    const double now = Time::UnscaledNow();
    for (auto& [key, stored] : _imageCache) {
        // The cache itself holds one reference, so a count above 1 means that somebody still has
        // the picture. Renewing its time makes the waiting period start when the last holder lets
        // go, give or take one round of the loop.
        if (stored.Image.use_count() > 1) stored.LastUse = now;
    }
    // Runs after the renewal above, or pictures still in use could be dropped. With a last use at
    // 100, an entry stays at 400 and goes at the first check after that.
    std::erase_if(_imageCache, [now](const auto& entry) { return entry.second.LastUse + maxStoreTime < now; });
}

}
