/*
 * Answers for the whole group of an account's values by walking the list that they joined at
 * construction, so keys, texts and deletions come in the order of declaration.
 */
#include "Data/Preferences/AccountPreferences.h"

namespace Nimb::Data {

std::vector<std::string> AccountPreferences::Keys() const {
    std::vector<std::string> keys;
    for (const Item& item : _all) keys.push_back(item.Key);
    return keys;
}

std::vector<std::pair<std::string, std::string>> AccountPreferences::GetEnumerable() const {
    std::vector<std::pair<std::string, std::string>> texts;
    for (const Item& item : _all) texts.emplace_back(item.Key, item.ToString());
    return texts;
}

void AccountPreferences::DeleteValues() {
    for (const Item& item : _all) item.Delete();
}

}
