/*
 * Holds constants in a list, in the order they were added, and searches it by id from the front.
 * Beyond packing and unpacking, it merges two sets: OverrideWith lays the values of a placed copy
 * over those of its stock, and SerializeOverridesOf extracts the differing values again. Ids link
 * the two sets, so a constant has to keep its id for as long as overrides refer to it.
 */
#include "Features/MultiPlay/Model/Constants/PlayRuleConstantRepo.h"

#include "Base/Collections/ListEditing.h"
#include "Features/MultiPlay/Model/Maps/NextId.h"

namespace Nimb::Game {

PlayRuleConstantRepo::PlayRuleConstantRepo(const std::vector<PlayConstantPacked>& packed) {
    for (const PlayConstantPacked& constant : packed) _constants.push_back(IPlayConstant::Parse(constant));
}

const std::shared_ptr<IPlayConstant>& PlayRuleConstantRepo::Find(ConstantKey key) const {
    // The method returns a reference, so a miss needs a null pointer that outlives the call.
    static const std::shared_ptr<IPlayConstant> none;
    const auto* found = TryGet(_constants, [&](const auto& constant) { return constant->ConstId == key; });
    return found ? *found : none;
}

IPlayConstant& PlayRuleConstantRepo::GetAny(ConstantKey key) const {
    if (const auto& found = Find(key)) return *found;
    throw KeyNotFoundException("There is no constant " + key.ToString() + ".");
}

void PlayRuleConstantRepo::AddNew(std::shared_ptr<IPlayConstant> constant, std::string name) {
    // The id is taken before the constant joins the list, so its own unset id does not count. With
    // ids 0 and 4 in use it gets 5.
    constant->ConstId = NextId(_constants, &IPlayConstant::ConstId);
    constant->Name = std::move(name);
    Add(std::move(constant));
    // Raised last, so handlers already find the constant with its id and name.
    OnAdded();
}

void PlayRuleConstantRepo::Remove(const IPlayConstant& constant) {
    TryRemoveFirst(_constants, [&](const auto& other) { return *other == constant; });
}

PlayRuleConstantRepo PlayRuleConstantRepo::OverrideWith(const PlayRuleConstantRepo& overrides) const {
    // Packing and parsing again makes separate copies. Copying the list would share the pointers,
    // and SetContent below would then change this set too.
    PlayRuleConstantRepo all(Serialize());
    for (const auto& constant : overrides) {
        auto* own = TryGet(all._constants, [&](const auto& other) { return other->ConstId == constant->ConstId; });
        if (!own) {
            // This one is not copied: the result and the overrides share the same object.
            all.Add(constant);
        } else if ((*own)->Type == constant->Type) {
            // It may have got another name since.
            (*own)->SetContent(constant->Content());
        }
    }
    return all;
}

std::vector<PlayConstantPacked> PlayRuleConstantRepo::SerializeOverridesOf(const PlayRuleConstantRepo& stock) const {
    std::vector<PlayConstantPacked> overrides;
    for (const auto& constant : _constants) {
        const auto& original = stock.Find(constant->ConstId);
        // Constants unknown to the stock are left out, and a new name alone is no difference. If
        // the stock has 3 and this set 5 under the same id, the 5 is packed.
        if (original && *original != *constant) overrides.push_back(constant->Serialize());
    }
    return overrides;
}

std::vector<PlayConstantPacked> PlayRuleConstantRepo::Serialize() const {
    std::vector<PlayConstantPacked> packed;
    for (const auto& constant : _constants) packed.push_back(constant->Serialize());
    return packed;
}

}
