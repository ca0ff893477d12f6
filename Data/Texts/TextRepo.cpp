/*
 * Looks texts up through a list of providers, from the last to the first, until one answers. Each
 * repo enters itself in a shared list when it is built and leaves it when destroyed, and
 * Instance() returns the one at the end.
 */
#include "Data/Texts/TextRepo.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Data {

namespace {

// Those that there are, the one made last at the end.
std::vector<const TextRepo*> instances;

// An initializer list would copy its elements, which unique_ptr forbids, so the provider is moved
// in.
std::vector<std::unique_ptr<ITextProvider>> ListOf(std::unique_ptr<ITextProvider> textProvider) {
    std::vector<std::unique_ptr<ITextProvider>> list;
    list.push_back(std::move(textProvider));
    return list;
}

}

TextRepo::TextRepo(std::vector<std::unique_ptr<ITextProvider>> textProviders)
    : _textProviders(std::move(textProviders)) {
    instances.push_back(this);
}

TextRepo::TextRepo(std::unique_ptr<ITextProvider> textProvider) : TextRepo(ListOf(std::move(textProvider))) {}

// Erases by address, not from the end, because repos may be destroyed in another order than they
// were made.
TextRepo::~TextRepo() { std::erase(instances, this); }

const TextRepo& TextRepo::Instance() {
    if (instances.empty()) throw MissingObjectException("There are no texts yet.");
    return *instances.back();
}

std::string TextRepo::operator[](const TextKey& key) const {
    for (auto provider = _textProviders.rbegin(); provider != _textProviders.rend(); ++provider) {
        // An empty text counts as an answer, too; only a missing one passes the key on.
        if (std::optional<std::string> text = (*provider)->TryGet(key)) return *std::move(text);
    }
    return {};
}

void TextRepo::Clear() {
    for (const auto& provider : _textProviders) provider->Clear();
}

std::string TextRepoAccessHelper::BuildingType_Name(const TextRepo& repo, BuildingType type) {
    switch (type) {
        case BuildingType::Special: return repo[TermTextKeys::Special];
        case BuildingType::Residence: return repo[TermTextKeys::Residence];
        case BuildingType::Shop: return repo[TermTextKeys::Shop];
        case BuildingType::Attraction: return repo[TermTextKeys::Attraction];
    }
    throw ArgumentOutOfRangeException("buildingType: " + EnumName(type));
}

}
