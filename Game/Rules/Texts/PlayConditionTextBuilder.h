/*
 * Declares the builder behind the texts of quest conditions. Users of
 * Framework::IPlayConditionTextBuilder get the overload that finds the format itself, while
 * PlayConditionSource calls the one that takes a format. The builder keeps only references and
 * caches no text, so each call looks its names up anew.
 */
#pragma once

#include "Base/Records/ItemKey.h"
#include "Data/Texts/TextArgument.h"
#include "Engine/Injection/TypeKey.h"
#include "Framework/Screens/Notices/GameServices.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// Says what players have to do.
class PlayConditionTextBuilder : public Object, public Framework::IPlayConditionTextBuilder {
public:
    using Interfaces = Types<Framework::IPlayConditionTextBuilder>;

    // The arguments are kept as references, so the tables and texts must outlive the builder.
    PlayConditionTextBuilder(const TextRepo& texts, const BuildingTable& buildings, const ItemTable& items,
                             const QuestPlayConditionTable& conditions, const QuestMemberTable& quests,
                             const AbilityLevelTable& abilities, const AbilityGroupTable& abilityGroups,
                             const CollectingBookTable& books, const ResourcePropGroupTable& props,
                             const BlueprintMagazineCategoryTable& magazineCategories)
        : _texts(texts),
          _buildings(buildings),
          _items(items),
          _conditions(conditions),
          _quests(quests),
          _abilities(abilities),
          _abilityGroups(abilityGroups),
          _books(books),
          _props(props),
          _magazineCategories(magazineCategories) {}

    // Nothing when the table has no description key for the type of the condition.
    std::optional<std::string> GetConditionDesc(const PlayCondition& condition) const override;
    // For callers that already hold the format. An empty one is formatted like any other and not
    // reported as missing.
    std::string GetConditionDesc(const PlayCondition& condition, const std::string& format) const;

private:
    // Nothing when only the number tells players something.
    std::optional<TextArgument> FindSubject(const PlayCondition& condition) const;
    // Also serves functional items, currencies and blocks, whose keys convert to ItemKey.
    std::string NameOf(const ItemKey& item) const;
    std::string NameOfBook(const PlayCondition& condition) const;
    std::string NameOfMagazineCategory(const PlayCondition& condition) const;

    const TextRepo& _texts;
    const BuildingTable& _buildings;
    const ItemTable& _items;
    const QuestPlayConditionTable& _conditions;
    const QuestMemberTable& _quests;
    // Only leads from an ability to its group; the name comes from _abilityGroups.
    const AbilityLevelTable& _abilities;
    const AbilityGroupTable& _abilityGroups;
    // Looked up by the key of a block group.
    const CollectingBookTable& _books;
    const ResourcePropGroupTable& _props;
    const BlueprintMagazineCategoryTable& _magazineCategories;
};

}
