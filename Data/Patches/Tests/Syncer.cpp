/*
 * Runs the syncer against a local HTTP server and real folders, through first starts, patches,
 * failures, restarts and killed merges. The fixture publishes archives on the server and is itself
 * the syncer's listener, so that events holds what was told, in order. No game loop runs here:
 * Finish turns the frames by hand until a task ends. Folders are compared as maps from relative
 * path to content, which shows missing, additional and changed files alike. The last two tests
 * look at the checksum and the choice of server on their own.
 */
#include "Data/Patches/Syncer.h"

#include <gmock/gmock.h>
#include <signal.h>
#include <sys/wait.h>
#include <zip.h>

#include <chrono>
#include <fstream>

#include "Data/Patches/Crc32.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Text.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Web/Tests/HttpServer.h"

namespace Nimb::Data {

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::HasSubstr;
using Files = std::map<std::string, std::string>;

namespace {

// The first six letters of these show up in the names of downloaded files, such as
// "aaaaaa_bbbbbb.zip".
const std::string oldVersion(40, 'a');
const std::string newVersion(40, 'b');

Files ReadFolder(const fs::path& folder) {
    Files files;
    // A folder that does not exist reads like an empty one, so a comparison with Files{} holds for
    // both.
    if (!fs::exists(folder)) return files;
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        if (!entry.is_regular_file()) continue;
        std::ifstream stream(entry.path(), std::ios::binary);
        files[entry.path().lexically_relative(folder)] = {std::istreambuf_iterator<char>(stream), {}};
    }
    return files;
}

// Adds to what is there and overwrites files of the same name; the merge test relies on this when
// it writes into one folder twice.
void WriteFolder(const fs::path& folder, const Files& files) {
    for (const auto& [name, text] : files) {
        fs::create_directories((folder / name).parent_path());
        std::ofstream(folder / name, std::ios::binary) << text;
    }
}

std::string CrcFile(const std::string& bytes) {
    // The lowest byte comes first: 0xCBF43926 is sent as 26 39 F4 CB.
    const std::uint32_t crc = Crc32Helper::UpdateCrc32(0, bytes);
    return {static_cast<char>(crc), static_cast<char>(crc >> 8), static_cast<char>(crc >> 16),
            static_cast<char>(crc >> 24)};
}

}

class SyncerTest : public testing::Test, public ISyncerEventListener {
protected:
    // By default the server names the new version but has no archive for it until a test publishes
    // one.
    SyncerTest() { SetCatalog(newVersion + ".zip"); }
    ~SyncerTest() override { fs::remove_all(folder); }

    void SetCatalog(const std::string& text) { server.Answer("/index/catalog.txt", {.Body = text}); }
    // The name stands without its extension.
    void Publish(const std::string& name, const Files& files) { PublishBytes(name, MakeZip(files)); }
    // Checksum and size are made from the bytes as given, so even bytes that are no ZIP file pass
    // the checksum and fail only at unzipping.
    void PublishBytes(const std::string& name, const std::string& bytes) {
        server.Answer("/files/" + name + ".zip", {.Body = bytes});
        server.Answer("/files/" + name + ".crc", {.Body = CrcFile(bytes)});
        server.Answer("/files/" + name + ".size", {.Body = std::to_string(bytes.size()) + "\n"});
    }
    std::string MakeZip(const Files& files, bool asLinks = false) {
        fs::create_directories(folder);
        // Lies beside root and temp, not within them, so that it does not turn up in ReadFolder of
        // either.
        const fs::path file = folder / "made.zip";
        zip_t* zip = zip_open(file.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
        for (const auto& [name, text] : files) {
            // The buffer is not copied: libzip reads it in zip_close, so the texts in files have
            // to live until then.
            const zip_int64_t index =
                zip_file_add(zip, name.c_str(), zip_source_buffer(zip, text.data(), text.size(), 0), 0);
            // The upper 16 bits hold the Unix mode; 0120777 is a symbolic link, with the text of
            // the entry as its target.
            if (asLinks) zip_file_set_external_attributes(zip, zip_uint64_t(index), 0, ZIP_OPSYS_UNIX, 0120777u << 16);
        }
        zip_close(zip);
        std::ifstream stream(file, std::ios::binary);
        return {std::istreambuf_iterator<char>(stream), {}};
    }

    // Stands for a restart of the game: the folders and the server stay as they are. The new
    // syncer is made before the old one is let go.
    void StartAgain() { syncer = MakeOwned<Syncer>(root, temp, provider, this); }
    static void Frame() {
        // Passes the same step for each frame, however fast the loop really turns.
        Time::BeginFrame(0.1f);
        FrameTasks::RunFromOtherThreads();
        FrameTasks::RunPhase(FramePhase::Update);
    }
    template <class T>
    static T Finish(Task<T> task) {
        // Measured by the real clock, so that a task that hangs fails its test instead of blocking
        // the run.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!task.IsCompleted() && std::chrono::steady_clock::now() < end) Frame();
        if (!task.IsCompleted()) throw TimeoutException("A task does not end.");
        return task.GetResult();
    }
    std::optional<CheckVersionErrorCode> Check() { return Finish(syncer->StartCheckVersionAsync()).ErrorCode; }
    // Reduces the result to the type of its failure; nullopt means success.
    std::optional<SyncExceptionType> Sync() {
        const SyncResult result = Finish(syncer->StartSyncAsync());
        return result.Exception ? std::optional(result.Exception->ExceptionType) : std::nullopt;
    }
    std::vector<std::string> Paths() const {
        std::vector<std::string> paths;
        // Skips "GET " and stops at the next blank: "GET /a.zip HTTP/1.1" gives "/a.zip".
        for (const std::string& request : server.Requests())
            paths.push_back(request.substr(4, request.find(' ', 4) - 4));
        return paths;
    }

    void OnStartDownload(const std::string& fileName, int) override { events.push_back("download " + fileName); }
    void OnFailedDownload(const SyncException& failure) override { events.push_back(EnumName(failure.ExceptionType)); }
    void OnCompletedDownload() override { events.push_back("downloaded"); }
    void OnStartUnzip() override { events.push_back("unzip"); }
    void OnFailedUnzip(const SyncException& failure) override { events.push_back(EnumName(failure.ExceptionType)); }
    void OnCompletedUnzip() override { events.push_back("unzipped"); }

    // The order of these members counts: the paths and the provider are built from members above
    // them, and the syncer is destroyed before the provider it refers to. The process id keeps
    // test processes that run side by side out of each other's folders.
    const fs::path folder = fs::temp_directory_path() / ("patches-" + std::to_string(getpid()));
    const fs::path root = folder / "PatchData";
    const fs::path temp = folder / "PatchStage";
    const fs::path stage = temp / "Stage";
    // A complete folder of the old version. The list names neither itself nor version.txt.
    const Files oldData{
        {"Contents.txt", "A.json\nB/C.json"}, {"A.json", "1"}, {"B/C.json", "1"}, {"version.txt", oldVersion}};
    HttpServer server;
    StaticDataUrlProvider provider{{server.Url()}};
    Owned<Syncer> syncer = MakeOwned<Syncer>(root, temp, provider, this);
    std::vector<std::string> events;
    std::string lines;
    // Comes after lines, which it writes to, so that lines outlives it.
    Log::Listener listener{[this](const LogLine& line) { lines += line.Text + "\n"; }};
};

TEST_F(SyncerTest, DownloadsAllDataAtTheFirstStart) {
    // The blank line ends the list; if it did not, "not looked at" would count as a missing file
    // and the sync would fail.
    const Files files{{"Contents.txt", "A.json\r\nB/C.json\r\n\r\nnot looked at"}, {"A.json", "1"}, {"B/C.json", "2"}};
    Publish(newVersion, files);
    const CheckVersionResult check = Finish(syncer->StartCheckVersionAsync());
    EXPECT_EQ(newVersion, check.LatestCommit);
    EXPECT_TRUE(check.PatchRequired);
    EXPECT_EQ(MakeZip(files).size(), check.PatchSize);
    EXPECT_EQ(0, syncer->DownloadProgress());

    EXPECT_EQ(std::nullopt, Sync());
    EXPECT_EQ(1, syncer->DownloadProgress());
    Files expected = files;
    // The published archive has no such file; the syncer adds it while unzipping.
    expected["version.txt"] = newVersion;
    EXPECT_EQ(expected, ReadFolder(root));
    // Neither the archive nor the stage may stay behind. Empty folders would not show here.
    EXPECT_EQ(Files{}, ReadFolder(temp));
    EXPECT_THAT(events, ElementsAre("download seed_bbbbbb.zip", "downloaded", "unzip", "unzipped"));

    // The local version now equals the latest one, so the check alone is enough to reach Ended.
    StartAgain();
    EXPECT_EQ(std::nullopt, Check());
    EXPECT_TRUE(syncer->IsSynced());
}

TEST_F(SyncerTest, AppliesOnlyWhatChanged) {
    WriteFolder(root, oldData);
    // Lies just outside root, where the entry "../Kept.txt" in Removed.txt points.
    WriteFolder(folder, {{"Kept.txt", ""}});
    SetCatalog(newVersion + ".zip\r\n" + oldVersion + "_");
    Publish(oldVersion + "_" + newVersion, {{"Contents.txt", "A.json\nB"},
                                            {"A.json", "2"},
                                            {"B", "a file where a folder was"},
                                            {"Removed.txt", "B/C.json\n\n.\n../Kept.txt\n/etc\nnothing"}});
    EXPECT_EQ(std::nullopt, Sync());
    EXPECT_THAT(events.front(), "download aaaaaa_bbbbbb.zip");
    EXPECT_EQ((Files{{"Contents.txt", "A.json\nB"},
                     {"A.json", "2"},
                     {"B", "a file where a folder was"},
                     {"version.txt", newVersion}}),
              ReadFolder(root));
    EXPECT_TRUE(fs::exists(folder / "Kept.txt"));
}

// Each row damages something on the server. The next try after it is mended succeeds, on the same syncer.
TEST_F(SyncerTest, RecoversOnceTheServerIsMended) {
    using enum SyncExceptionType;
    // The row "a damaged entry" turns the "1" just before the next "PK" into "2". The published
    // checksum is made from the changed bytes and fits, so only the entry's own checksum inside
    // the ZIP file can tell.
    const std::string whole = MakeZip({{"Contents.txt", "A.json"}, {"A.json", "1"}});
    const std::string name = "/files/" + newVersion;
    const struct {
        const char* name;
        std::function<void()> damage;
        SyncExceptionType failure;
    } cases[] = {
        {"no catalog", [&] { server.Answer("/index/catalog.txt", {.Status = 500}); }, CheckVersion},
        {"a catalog without a version", [&] { SetCatalog("<html>"); }, CheckVersion},
        {"a version that leads out", [&] { SetCatalog("../../" + std::string(34, 'x') + ".zip"); }, CheckVersion},
        {"no size", [&] { server.Answer(name + ".size", {.Status = 404}); }, CheckVersion},
        {"a size that is no number", [&] { server.Answer(name + ".size", {.Body = "12 MB"}); }, CheckVersion},
        {"no archive", [&] { server.Answer(name + ".zip", {.Status = 404}); }, DownloadHttp},
        {"half an archive", [&] { server.Answer(name + ".zip", {.Body = "PK", .ClaimedLength = 9}); }, DownloadNetwork},
        {"another archive", [&] { server.Answer(name + ".zip", {.Body = "PK"}); }, MismatchChecksum},
        {"half a checksum", [&] { server.Answer(name + ".crc", {.Body = "abc"}); }, SendDownloadRequest},
        {"no ZIP file", [&] { PublishBytes(newVersion, "no archive"); }, ExtractZipFile},
        {"a damaged entry", [&] { PublishBytes(newVersion, Replace(whole, "1PK", "2PK")); }, ExtractZipFile},
        {"a path that leads out", [&] { Publish(newVersion, {{"../../out.txt", ""}}); }, ExtractZipFile},
        {"an absolute path", [&] { Publish(newVersion, {{"/out.txt", ""}}); }, ExtractZipFile},
        {"links", [&] { PublishBytes(newVersion, MakeZip({{"Contents.txt", "/etc"}}, true)); }, ExtractZipFile},
        {"a missing file", [&] { Publish(newVersion, {{"Contents.txt", "A.json"}}); }, ValidateContentList},
    };
    for (const auto& row : cases) {
        SCOPED_TRACE(row.name);
        // Without local data the syncer asks for the whole archive, which is the one that the rows
        // damage.
        fs::remove_all(root);
        StartAgain();
        SetCatalog(newVersion + ".zip");
        // The server is put in order before the damage, so that a row does not inherit the faults
        // of the one before.
        PublishBytes(newVersion, whole);
        row.damage();
        EXPECT_EQ(row.failure, Sync());
        // Holds for the last row too, where the archive was already merged when its list turned
        // out not to fit.
        EXPECT_EQ(Files{}, ReadFolder(root));

        SetCatalog(newVersion + ".zip");
        PublishBytes(newVersion, whole);
        EXPECT_EQ(std::nullopt, Sync());
        EXPECT_EQ("1", ReadFolder(root)["A.json"]);
    }
    // Written by the row "no archive": first the type with its status, then the message.
    EXPECT_THAT(lines, HasSubstr("[Syncer] 싱크에 실패했습니다: DownloadHttp (404)\n"
                                 "[Syncer] Http 요청 문제로 파일 다운로드에 실패했습니다.\n"));
}

TEST_F(SyncerTest, DeletesDataOnlyWhenItLeadsNowhere) {
    WriteFolder(root, oldData);
    SetCatalog(newVersion + ".zip\n" + oldVersion);
    const std::string delta = "/files/" + oldVersion + "_" + newVersion + ".size";
    // A server error says nothing about the version, so it is a mere failed request. Only the 404
    // below means that no patch leads on from the local data.
    server.Answer(delta, {.Status = 500});
    EXPECT_EQ(CheckVersionErrorCode::SizeRequestFailed, Check());
    server.Answer(delta, {.Status = 404});
    EXPECT_EQ(CheckVersionErrorCode::UnknownLocalVersion, Check());
    // The second check went on where the first one had failed.
    EXPECT_THAT(Paths(), ElementsAre("/index/catalog.txt", delta, delta));
    // Neither failed check may delete anything; that is left to the explicit purge.
    EXPECT_EQ(oldData, ReadFolder(root));

    syncer->PurgeAfterUnknownLocalVersionException();
    EXPECT_EQ(Files{}, ReadFolder(root));
    // Without local data the syncer now asks for the size of the whole archive. This test never
    // publishes one, so the request fails, but its path shows the change.
    EXPECT_EQ(CheckVersionErrorCode::SizeRequestFailed, Check());
    EXPECT_EQ("/files/" + newVersion + ".size", Paths().back());
}

TEST_F(SyncerTest, DeletesDamagedDataBeforeItAsksForMore) {
    // Rows without an error delete the damaged data and go on within the same check; the others
    // report it first, and the second check succeeds.
    const struct {
        const char* name;
        Files damage;
        std::optional<CheckVersionErrorCode> error;
    } cases[] = {
        {"no version", {{"A.json", "1"}}, {}},
        {"half a version", {{"version.txt", "bbbb"}}, {}},
        {"no list", {{"version.txt", newVersion}}, CheckVersionErrorCode::MissingContent},
        {"a missing file", {{"version.txt", newVersion}, {"Contents.txt", "A"}}, CheckVersionErrorCode::MissingContent},
    };
    Publish(newVersion, {{"Contents.txt", ""}});
    for (const auto& row : cases) {
        SCOPED_TRACE(row.name);
        // The row before has left no root behind, so only this row's files are in it.
        WriteFolder(root, row.damage);
        StartAgain();
        EXPECT_EQ(row.error, Check());
        EXPECT_FALSE(fs::exists(root));
        EXPECT_EQ(std::nullopt, Check());
        // The check has found something to download, but nothing has been downloaded yet.
        EXPECT_FALSE(syncer->IsSynced());
    }
}

TEST_F(SyncerTest, SharesOneDownloadAmongAllWhoAsk) {
    Publish(newVersion, {{"Contents.txt", ""}});
    const auto check = syncer->StartCheckVersionAsync();
    // Joins while the check is under way; the second one is started after the check has ended.
    const auto first = syncer->StartSyncAsync();
    Finish(check);
    const auto second = syncer->StartSyncAsync();
    EXPECT_FALSE(Finish(first).Exception);
    EXPECT_FALSE(Finish(second).Exception);
    // One run gives four events: download, downloaded, unzip and unzipped. A second run would make
    // them eight.
    EXPECT_EQ(4u, events.size());
}

TEST_F(SyncerTest, LeavesTheFoldersToItsSuccessor) {
    // Ten million bytes keep the worker busy for a while, so that the syncer can be replaced
    // during the unzipping.
    Publish(newVersion, {{"Contents.txt", "A.json"}, {"A.json", std::string(10'000'000, 'x')}});
    const auto abandoned = syncer->StartSyncAsync();
    while (events.empty() || events.back() != "unzip") Frame();
    StartAgain();
    EXPECT_EQ(std::nullopt, Sync());
    // The abandoned flow has ended as cancelled and not as a failed sync.
    EXPECT_EQ(TaskStatus::Cancelled, abandoned.Status());
    // Contents.txt, A.json and version.txt.
    EXPECT_EQ(3u, ReadFolder(root).size());
    EXPECT_EQ(Files{}, ReadFolder(temp));
}

TEST_F(SyncerTest, CompletesAMergeThatWasKilled) {
    Files newData{{"version.txt", newVersion}};
    std::string list;
    for (int i = 0; i < 20; ++i) {
        // Spreads the files over four folders: number 5 becomes "Folder1/5.json".
        const std::string name = "Folder" + std::to_string(i % 4) + "/" + std::to_string(i) + ".json";
        newData[name] = "new";
        list += name + "\n";
    }
    newData["Contents.txt"] = list;
    int killedWithin = 0;
    for (int i = 0; i < 40; ++i) {
        fs::remove_all(folder);
        WriteFolder(root, oldData);
        // An older file in the way of a new one, so that the merge also has to replace and not
        // only to add.
        WriteFolder(root, {{"Folder0/0.json", "old"}});
        WriteFolder(stage, newData);
        WriteFolder(stage, {{"Removed.txt", "A.json\nB"}});
        // The merge runs in a process of its own, since only a process can be killed at any point
        // without a chance to tidy up.
        const pid_t process = fork();
        if (process == 0) {
            DataFolder(root, stage).TryMergeStageDirectory();
            // Leaves without running destructors; the copy of the fixture would otherwise delete
            // the folder.
            _exit(0);
        }
        // Somewhere on its way.
        const int last = i % 20;
        while (fs::exists(stage / ("Folder" + std::to_string(last % 4)) / (std::to_string(last) + ".json"))) {
        }
        // The merge may have ended already; the process id stays taken until waitpid, so no other
        // process is hit.
        kill(process, SIGKILL);
        waitpid(process, nullptr, 0);
        killedWithin += fs::exists(stage);

        // Takes up what the killed process left, or finds no stage where that one was done.
        DataFolder(root, stage).TryMergeStageDirectory();
        ASSERT_EQ(newData, ReadFolder(root));
        ASSERT_FALSE(fs::exists(stage));
    }
    // Were each merge finished before its kill, the test would pass without having tried anything.
    EXPECT_GT(killedWithin, 0);
}

TEST(Crc32Test, IsTheOneOfZipFiles) {
    // The customary check input for CRC-32, with its well-known result.
    std::istringstream stream("123456789");
    EXPECT_EQ(0xCBF43926u, Crc32::ComputeChecksum(stream));
    // The result for the first part is the start value for the second, so a text may be fed in
    // pieces.
    EXPECT_EQ(0xCBF43926u,
              Crc32Helper::UpdateCrc32(Crc32Helper::UpdateCrc32(0, std::string("1234")), std::string("56789")));
}

TEST(DataUrlProviders, TakeTurns) {
    HttpServer first, second;
    // Begins with the server at index 1, so three requests go to second, first and second.
    StaticDataUrlProvider provider({first.Url(), second.Url("/cdn/")}, 1);
    for (int i = 0; i < 3; ++i) {
        const auto target = provider.GetDownloadPath("");
        while (!target.IsCompleted()) FrameTasks::RunFromOtherThreads();
        // Neither server has a catalog, so the requests fail; only where they arrived matters.
        EXPECT_TRUE(target.Error());
    }
    EXPECT_EQ(1u, first.Requests().size());
    ASSERT_EQ(2u, second.Requests().size());
    EXPECT_THAT(second.Requests().front(), HasSubstr(" /cdn/index/catalog.txt "));
}

}
