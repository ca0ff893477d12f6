#include "Engine/Assets/AssetKind.h"

#include <algorithm>
#include <list>

namespace Nimb::Engine {

namespace {

std::list<AssetKind>& Kinds() {
    static std::list<AssetKind> kinds;
    return kinds;
}

template <class Matches>
const AssetKind* FindKind(Matches matches) {
    const auto found = std::ranges::find_if(Kinds(), matches);
    return found == Kinds().end() ? nullptr : &*found;
}

}

const AssetKind* AssetKind::Find(std::string_view name) {
    return FindKind([&](const AssetKind& kind) { return kind.Name == name; });
}

const AssetKind* AssetKind::Find(const std::type_info& type) {
    return FindKind([&](const AssetKind& kind) {
        return std::ranges::any_of(kind.Types, [&](const std::type_info* given) { return *given == type; });
    });
}

void AssetKind::Register(AssetKind kind) { Kinds().push_back(std::move(kind)); }

void ReadSettings(std::string_view content, const FindAsset& find, FunctionRef<void(JsonReader&)> read) {
    JsonReader::Read(content, [&](JsonReader& reader) {
        reader.FindObject = find;
        read(reader);
    });
}

}
