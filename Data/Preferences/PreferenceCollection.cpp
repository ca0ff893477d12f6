/*
 * Clears an account's preferences, either along with its database file or row by row, and keeps
 * the furthest activated quest as one number.
 */
#include "Data/Preferences/PreferenceCollection.h"

namespace Nimb::Data {

namespace {
constexpr int membersPerGroup = 100;
}

PreferenceCollection::PreferenceCollection(const Mid& mid) : AccountPreferences(mid), PreferenceDatabase(mid.Text()) {}

void PreferenceCollection::TryDelete(const Mid& mid) {
    AccountPreferences(mid).DeleteValues();
    PreferenceDatabase::TryDeleteDatabase(mid.Text());
}

void PreferenceCollection::TryDelete() {
    for (EntryTable* table : PreferenceDatabase.Tables()) table->DeleteAll();
    DeleteValues();
}

bool PreferenceCollection::HasQuestActivated(const QuestKey& quest) const {
    const int last = LastActivateQuestKey.GetOrDefault(0);
    const QuestKey lastQuest(QuestGroupKey(last / membersPerGroup), QuestMemberIndex(last % membersPerGroup));
    // A stored 0 means that no quest was activated yet.
    return last != 0 && quest.IsSameOrEarlierThan(lastQuest);
}

bool PreferenceCollection::TryMarkIfNotActivated(const QuestKey& quest) {
    if (HasQuestActivated(quest)) return false;
    const auto [group, member] = quest.Untype();
    // Packs both parts into one number: group 12 and member 7 give 1207, which / and % take apart
    // again. A member of 100 or more would spill into the next group.
    LastActivateQuestKey.Set(group * membersPerGroup + member);
    return true;
}

}
