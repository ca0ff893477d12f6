/*
 * Tests the database of one account and its typed tables, with one record type whose fields cover
 * numbers, text, a Guid and bytes. Rows are written through PrefTable and often checked through a
 * second connection, which sees committed data alone. Other tests damage the file, begin with an
 * older table or kill a forked writer, then open the database and look at what is left. The
 * fixture empties the folder after each test.
 */
#include "Data/Preferences/PreferenceDatabase.h"

#include <gmock/gmock.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <fstream>
#include <thread>

#include "Base/Time/Tests/Device.h"
#include "Data/Preferences/PrefTable.h"
#include "Engine/Core/Guid.h"
#include "Engine/Core/Log.h"

namespace Nimb::Data {

using testing::ElementsAre;

namespace {

struct Thing {
    int Id = 0;
    std::string Name;
    bool IsNew = false;
    std::int64_t Time = 0;
    Guid Owner;
    std::vector<std::uint8_t> Bytes;

    // The order here is the order of the columns, and Id, as the first, is the key by which Update
    // and Delete find a row.
    static void Describe(Record<Thing>& record) {
        using Self = Thing;
        record.Fields<&Self::Id, &Self::Name, &Self::IsNew, &Self::Time, &Self::Owner, &Self::Bytes>();
    }
    bool operator==(const Thing&) const = default;
};

int IdOf(const Thing& thing) { return thing.Id; }

}

class PreferenceDatabaseTest : public DeviceTest {
protected:
    void TearDown() override {
        DeviceTest::TearDown();
        std::filesystem::remove_all(folder);
        std::filesystem::create_directories(folder);
    }
    // What another program sees in the file.
    static std::string Read(const std::string& sql) {
        return SqliteConnection(PreferenceDatabase::CreateTablePath("me")).ReadText(sql);
    }
};

TEST_F(PreferenceDatabaseTest, KeepsValuesAsTheyAre) {
    // The values hold what would break text pasted into a statement, such as a closing quote. The
    // second name has 3 + 3 bytes of syllables, a zero byte and two more, hence the explicit
    // length of 9.
    const Thing things[] = {
        {1, "'); drop table \"Thing\"; --", true, INT64_MIN, Guid::New(), {0, 255, 39}},
        {INT32_MIN, std::string("밀라\0?1", 9), false, 1'700'000'000'000, Guid(), {}},
    };
    {
        PreferenceDatabase database("me");
        PrefTable<Thing>(database).InsertAll(things);
    }
    PreferenceDatabase database("me");
    const PrefTable<Thing> table(database);
    EXPECT_THAT(table.ToList(), testing::UnorderedElementsAreArray(things));
    EXPECT_EQ(things[0], table.FirstOrDefault({&Thing::Name, things[0].Name}));
    EXPECT_EQ(things[0], table.FirstOrDefault({&Thing::Bytes, things[0].Bytes}));
    // Id < 0 picks the second thing, whose empty Guid and empty list must still be text and blob
    // and not null.
    EXPECT_EQ("integer text integer integer text blob",
              Read("select typeof(Id) || ' ' || typeof(Name) || ' ' || typeof(IsNew) || ' ' || typeof(Time) || ' ' || "
                   "typeof(Owner) || ' ' || typeof(Bytes) from Thing where Id < 0"));
}

TEST_F(PreferenceDatabaseTest, FindsAndChangesRows) {
    PreferenceDatabase database("me");
    PrefTable<Thing> table(database);
    EXPECT_FALSE(table.Any());
    EXPECT_EQ(0, table.Count());
    EXPECT_FALSE(table.GetMax(&Thing::Id));
    EXPECT_FALSE(table.FirstOrDefault({&Thing::Id, 1}));

    for (int id = 1; id <= 5; ++id) table.Insert({id, "old", false, 10 - id});
    EXPECT_EQ(1, table.GetMax(&Thing::Time)->Id);
    EXPECT_EQ(5, table.GetMin(&Thing::Time)->Id);
    table.Update({2, "new"});
    table.Update({7, "nobody"});
    table.InsertOrReplaceAll(std::vector<Thing>{{3, "new"}, {6, "new"}});
    EXPECT_EQ(3u, table.ToListWhere({&Thing::Name, "new"}).size());
    EXPECT_THAT(table.ToListWhereSelect([](const Thing& thing) { return thing.Name == "new"; }, IdOf),
                ElementsAre(2, 3, 6));
    EXPECT_EQ("new", table.ToDictionary(IdOf, [](const Thing& thing) { return thing.Name; }).at(6));
    EXPECT_EQ(2u, table.ToHashSet([](const Thing& thing) { return thing.Name; }).size());

    // The range holds no rows: each pass asks the table again, so it counts 6 now and 2 after rows
    // 1, 4, 5 and 6 are gone.
    auto ids = table.AsEnumerable(IdOf);
    EXPECT_EQ(6, std::ranges::distance(ids));
    table.DeleteWhere({&Thing::Id, Compare::AtLeast, 4});
    table.Delete(1);
    table.Delete(1);
    EXPECT_EQ(2, std::ranges::distance(ids));
    EXPECT_TRUE(table.Any({&Thing::Id, 3}));
    EXPECT_FALSE(table.Any({&Thing::Id, 4}));
    // SQLite would turn the text 3 into a number and delete the row, so the table checks the type
    // of the key itself.
    EXPECT_THROW(table.Delete(std::string("3")), ArgumentException);
    table.DeleteAll();
    EXPECT_FALSE(table.Any());
}

TEST_F(PreferenceDatabaseTest, CommitsWithTheOutermostScope) {
    PreferenceDatabase database("me");
    PrefTable<Thing> table(database);
    const std::string count = "select count(*) from Thing";
    {
        const auto outer = database.BeginTransactionScope();
        {
            const auto inner = database.BeginTransactionScope();
            table.Insert({1});
        }
        EXPECT_EQ("0", Read(count));
    }
    EXPECT_EQ("1", Read(count));

    // Row 2 goes in, 1 clashes and 3 is not reached. The exception doesn't undo row 2, which is
    // committed all the same.
    EXPECT_THROW(table.InsertAll(std::vector<Thing>{{2}, {1}, {3}}), SqliteException);
    EXPECT_THAT(table.ToList(IdOf), ElementsAre(1, 2));
    EXPECT_EQ("2", Read(count));
}

TEST_F(PreferenceDatabaseTest, TellsOfACommitThatFails) {
    PreferenceDatabase database("me");
    PrefTable<Thing> table(database);
    // The rollback takes the transaction away beneath the scope, so the commit at the scope's end
    // fails and has to throw from there.
    const auto endTooEarly = [&] {
        const auto scope = database.BeginTransactionScope();
        database.Connection().Execute("rollback");
    };
    EXPECT_THROW(endTooEarly(), SqliteException);
    table.Insert({1});
    EXPECT_EQ("1", Read("select count(*) from Thing"));
}

TEST_F(PreferenceDatabaseTest, AddsColumnsToOlderTables) {
    // This table lacks some columns of Thing and has one that Thing doesn't know. Added columns
    // hold null in old rows, which reads as the default; the foreign column stays.
    SqliteConnection(PreferenceDatabase::CreateTablePath("me"))
        .Execute("create table Thing as select 4 as Id, 'cup' as Name, 'gone' as Colour");
    PreferenceDatabase database("me");
    EXPECT_THAT(PrefTable<Thing>(database).ToList(), ElementsAre(Thing{4, "cup"}));
    EXPECT_EQ("gone", Read("select Colour from Thing where Time is null"));
}

TEST_F(PreferenceDatabaseTest, ClosesForGood) {
    PreferenceDatabase database("me");
    PrefTable<Thing> table(database);
    // This scope is still open when the database is closed, so its end at the bottom of the test
    // must do without a connection and not throw.
    const auto scope = database.BeginTransactionScope();
    database.Dispose();
    EXPECT_NO_THROW({ const auto late = database.BeginTransactionScope(); });
    EXPECT_THROW(table.Any(), InvalidOperationException);
}

TEST_F(PreferenceDatabaseTest, StaysInItsFolder) {
    // Joining a folder with an absolute path gives the absolute path alone, and .. climbs out, so
    // such names must be refused before they become a path.
    for (const std::string_view name : {"", "../me", "a\\b", "/etc/me"}) {
        EXPECT_THROW(PreferenceDatabase::CreateTablePath(name), ArgumentException) << name;
    }
    EXPECT_EQ(folder / "me.sqlite", PreferenceDatabase::CreateTablePath("me"));
}

namespace {

std::string ReadFile(const std::filesystem::path& file) {
    std::ifstream stream(file, std::ios::binary);
    return {std::istreambuf_iterator(stream), {}};
}

void WriteFile(const std::filesystem::path& file, const std::string& content) {
    std::ofstream(file, std::ios::binary) << content;
}

}

TEST_F(PreferenceDatabaseTest, BeginsAnewAfterDamage) {
    {
        PreferenceDatabase database("me");
        PrefTable<Thing> table(database);
        for (int id = 0; id < 500; ++id) table.Insert({id, "one of many things"});
    }
    const std::string sound = ReadFile(folder / "me.sqlite");
    std::string holed = sound;
    // Bytes 12288 to 16383 are the fourth page, given SQLite's usual page size of 4096. The header
    // on the first page stays whole, so the file still looks like a database.
    holed.replace(3 * 4096, 4096, 4096, 'x');
    const std::pair<const char*, std::string> cases[] = {
        {"no database", std::string(5000, 'x')},
        {"cut off", sound.substr(0, sound.size() / 2)},
        {"a page overwritten", holed},
    };
    for (const auto& [name, content] : cases) {
        SCOPED_TRACE(name);
        std::string log;
        const Log::Listener listener([&](const LogLine& line) { log += line.Text; });
        WriteFile(folder / "me.sqlite", content);
        WriteFile(folder / "me.sqlite-wal", "rest");
        PreferenceDatabase database("me");
        PrefTable<Thing> table(database);
        EXPECT_FALSE(table.Any());
        table.Insert({1});
        EXPECT_EQ(content, ReadFile(folder / "me.sqlite.damaged"));
        EXPECT_EQ("rest", ReadFile(folder / "me.sqlite.damaged-wal"));
        EXPECT_THAT(log, testing::HasSubstr((folder / "me.sqlite").string() + " are damaged"));
    }
    std::filesystem::remove(folder / "me.sqlite");
    // A folder in place of the file is an error to report, not damage to put aside.
    std::filesystem::create_directory(folder / "me.sqlite");
    EXPECT_THROW(PreferenceDatabase("me"), SqliteException);
}

namespace {

// Writes pairs of things for ever, and tells the number of each pair that is committed. They are so large that most of
// the time goes into writing to the file, which is where a kill does harm.
[[noreturn]] void WriteWithoutEnd(int pipe) {
    const std::string name(200'000, 'a');
    PreferenceDatabase database("me");
    PrefTable<Thing> table(database);
    const auto last = table.GetMax(&Thing::Id);
    // Ids go on after the highest one in the table, so pairs begin with even numbers across
    // restarts: 0 at first, 10 after 9.
    for (int id = last ? last->Id + 1 : 0;; id += 2) {
        {
            const auto scope = database.BeginTransactionScope();
            table.Insert({id, name});
            table.Insert({id + 1, name});
        }
        // Told after the commit, so each number that arrives stands for a pair that must survive
        // the kill.
        if (write(pipe, &id, sizeof id) != sizeof id) _exit(1);
    }
}

// Returns the last number that a writer told before it was killed. The delay lets kills hit it at different steps.
int KillAWriter(int committedBefore, std::chrono::microseconds delay) {
    int ends[2];
    if (pipe(ends) != 0) throw IoException("No pipe.");
    const pid_t writer = fork();
    if (writer == 0) WriteWithoutEnd(ends[1]);
    // If the parent kept this end, its reads would find no end of file after the writer's death
    // and would wait for ever.
    close(ends[1]);
    int last = -1;
    // Lets the writer make some headway in each round: with -1 before, the numbers 0 and 2 are
    // below 3, and 4 ends the wait.
    while (last < committedBefore + 4 && read(ends[0], &last, sizeof last) == sizeof last) {
    }
    std::this_thread::sleep_for(delay);
    kill(writer, SIGKILL);
    // Takes what the writer told between the wait and its death, which stays in the pipe until it
    // is read.
    while (read(ends[0], &last, sizeof last) == sizeof last) {
    }
    close(ends[0]);
    waitpid(writer, nullptr, 0);
    return last;
}

}

TEST_F(PreferenceDatabaseTest, LosesNothingWhenTheProcessIsKilled) {
    int committed = -1;
    for (int round = 0; round < 20; ++round) {
        SCOPED_TRACE(round);
        // The test has no database open while it forks, as SQLite connections must not be carried
        // into a child process. The delays run from 0 to 1330 microseconds.
        const int last = KillAWriter(committed, std::chrono::microseconds(round * 70));
        ASSERT_GT(last, committed);
        committed = last;
        PreferenceDatabase database("me");
        const std::vector<int> ids = PrefTable<Thing>(database).ToList(IdOf);
        // The pair that was being written is there as a whole or not at all.
        ASSERT_EQ(0u, ids.size() % 2);
        // A number stands for itself and the one after it: after 8, the ids 0 to 9 must be there,
        // which is 10 rows. A further pair may be committed but not yet told.
        ASSERT_GE(ids.size(), static_cast<std::size_t>(committed) + 2);
        for (std::size_t i = 0; i < ids.size(); ++i) ASSERT_EQ(static_cast<int>(i), ids[i]);
    }
}

TEST_F(PreferenceDatabaseTest, LeavesOutWhatMakesNoSense) {
    std::string log;
    const Log::Listener listener([&](const LogLine& line) { log += line.Text; });
    PreferenceDatabase database("me");
    // An older table without the key, and one with rows that are no things.
    database.Connection().Execute("create table \"Thing\"(Name varchar)");
    // Without the key column the table isn't just given the columns it lacks: it is reported as
    // damaged, and rows can be inserted afterwards.
    PrefTable<Thing> table(database);
    EXPECT_THAT(log, testing::HasSubstr("The preferences Thing are damaged"));
    table.Insert({1});
    table.Insert({2});
    // The text is no Guid, so the row is skipped in lists and lookups instead of making the read
    // throw.
    database.Connection().Execute("update \"Thing\" set Owner = 'nobody' where Id = 1");
    EXPECT_THAT(table.ToList(IdOf), ElementsAre(2));
    EXPECT_EQ(std::nullopt, table.FirstOrDefault({&Thing::Id, 1}));
    EXPECT_THAT(log, testing::HasSubstr("One of the preferences Thing makes no sense"));
}

}
