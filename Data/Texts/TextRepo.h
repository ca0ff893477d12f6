#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Base/Types/BuildingType.h"
#include "Data/Texts/TextKeys.h"

namespace Nimb::Data {

struct ITextProvider {
    virtual ~ITextProvider() = default;
    // Nothing when it leaves the key to others.
    virtual std::optional<std::string> TryGet(const TextKey& key) const = 0;
    // Drops or reloads all that it holds.
    virtual void Clear() = 0;
};

// All texts that the player reads, by their keys, in the current language. Nothing is cached here, so that texts are
// new as soon as their provider has reloaded them.
class TextRepo {
public:
    explicit TextRepo(std::vector<std::unique_ptr<ITextProvider>> textProviders);
    explicit TextRepo(std::unique_ptr<ITextProvider> textProvider);
    ~TextRepo();
    TextRepo(const TextRepo&) = delete;
    TextRepo& operator=(const TextRepo&) = delete;

    // For code that no container reaches: the one made last. Throws a MissingObjectException when there is none.
    static const TextRepo& Instance();

    // The last provider that knows the key has the say. Empty when none does.
    std::string operator[](const TextKey& key) const;
    void Clear();

private:
    std::vector<std::unique_ptr<ITextProvider>> _textProviders;
};

namespace TextRepoAccessHelper {

// Throws an ArgumentOutOfRangeException for a type that is none of the four.
std::string BuildingType_Name(const TextRepo& repo, BuildingType type);

}

}
