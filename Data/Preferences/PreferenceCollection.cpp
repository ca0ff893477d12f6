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

bool PreferenceCollection::HasQuestActivated(QuestGroupKey group, QuestMemberIndex member) const {
    const int last = LastActivateQuestKey.GetOrDefault(0);
    const std::pair lastQuest(last / membersPerGroup, last % membersPerGroup);
    return last != 0 && std::pair(group.GetValue(), member.GetValue()) <= lastQuest;
}

bool PreferenceCollection::TryMarkIfNotActivated(QuestGroupKey group, QuestMemberIndex member) {
    if (HasQuestActivated(group, member)) return false;
    LastActivateQuestKey.Set(group.GetValue() * membersPerGroup + member.GetValue());
    return true;
}

}
