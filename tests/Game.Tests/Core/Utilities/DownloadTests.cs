/*
 * Tests the downloads of GameUtils: single files, and content packs that come as a folder or a zip
 * and are checked against a version. A test starts a routine in the world, lets the local Server
 * answer if the address isn't a file, and calls Finish, which ticks the world until the routine
 * ends. Load does this for packs and returns the one answer, null for a refused pack. Zip and
 * FilesOf turn the expected files into a pack and back.
 */
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Lampway.Tests;

public sealed class DownloadTests : DiskTest
{
    /// <summary>The version of the two files below, as `sha256sum maps/bay.xml read.txt | sha256sum` prints it.</summary>
    const string Version = "9b951b5b8f2ad70b907ef813d69466d7ff54682a649791c08c521c65ce2d8400";

    /// <summary>
    /// The order differs from that in the command above, so the tests also show that a version
    /// doesn't depend on the order in which files come.
    /// </summary>
    static readonly (string Name, string Text)[] PackFiles = [("read.txt", "hello"), ("maps/bay.xml", "bay")];

    /// <summary>
    /// In the last case the server promises 99 bytes, sends 5 and closes. That must count as an
    /// error although the status is 200.
    /// </summary>
    [TestCase("200 OK", 5, "got hello")]
    [TestCase("404 Not Found", 5, "error")]
    [TestCase("200 OK", 99, "error")]
    public void A_download_succeeds_only_if_the_whole_file_came(string status, int promisedLength, string outcome)
    {
        List<string> heard = [];
        using var server = new Server();
        var download = World.Run(
            GameUtils.IDownloadFile(server.Address, bytes => heard.Add($"got {Encoding.UTF8.GetString(bytes)}"), _ => heard.Add("error")));

        Tick(10);
        Assert.That(heard, Is.Empty, "Nobody should be called while the server is silent");
        server.Answer(status, "hello"u8.ToArray(), promisedLength);
        Finish(download);

        Assert.That(heard, Is.EqualTo([outcome]));
    }

    /// <summary>
    /// An exception in the success callback goes to the error callback as text and doesn't get lost
    /// in the routine.
    /// </summary>
    [Test]
    public void A_caller_who_fails_with_what_came_hears_of_it()
    {
        var heard = "";

        Finish(World.Run(GameUtils.IDownloadFile(AddressOf(Put("news")), _ => throw new FormatException("unreadable"), error => heard = error)));

        Assert.That(heard, Does.StartWith("System.FormatException: unreadable"));
    }

    [Test]
    public void A_download_ends_with_the_object_that_began_it()
    {
        using var server = new Server();
        var owner = new Node("popup").Add<Group>();
        owner.Run(GameUtils.IDownloadFile(server.Address, _ => Log.Error("came"), Log.Error));
        // Waits until the request has arrived, so that there is an open connection to break off.
        using var caller = server.Accept();

        owner.Node.Active = false;
        Tick();

        // A socket is also readable when the other side has closed it. Available being 0 tells
        // that case from one where data came.
        Assert.That(caller.Client.Poll(Hung.After, SelectMode.SelectRead) && caller.Available == 0, "The connection should be closed");
    }

    [Test]
    public void A_folder_and_its_zip_are_the_same_pack_and_links_are_no_part_of_it()
    {
        Array.ForEach(PackFiles, file => Put($"pack/{file.Name}", file.Text));
        // Put also creates the folder "private", to which the next link leads. If either link were
        // followed, the pack would have more files and another version.
        File.CreateSymbolicLink(At("pack/file"), Put("private/secret"));
        Directory.CreateSymbolicLink(At("pack/folder"), At("private"));
        File.WriteAllBytes(At("pack.zip"), Zip([("maps/", ""), .. PackFiles]));

        Assert.That(FilesOf(Load(AddressOf(At("pack")), Version)), Is.EquivalentTo(PackFiles));
        // The version in capitals must match too, and the entry "maps/" is a folder that must not
        // appear as a file.
        Assert.That(FilesOf(Load(AddressOf(At("pack.zip")), Version.ToUpper())), Is.EquivalentTo(PackFiles));
    }

    /// <summary>
    /// In the first case the additional file changes the version. The others pass no version, so
    /// only the name can be the reason, and one such name refuses the whole pack, not just its
    /// entry.
    /// </summary>
    [TestCase("other.txt", Version, "Its version is")]
    [TestCase("../escaped", null, "isn't allowed in a pack")]
    [TestCase(@"maps\..\..\escaped", null, "isn't allowed in a pack")]
    [TestCase("/rooted", null, "isn't allowed in a pack")]
    [TestCase("C:/rooted", null, "isn't allowed in a pack")]
    public void A_pack_of_another_version_or_with_names_that_lead_outside_is_refused(string name, string? version, string reason)
    {
        File.WriteAllBytes(At("pack.zip"), Zip([(name, "x"), .. PackFiles]));
        var address = AddressOf(At("pack.zip"));

        Assert.That(Load(address, version), Is.Null);

        ExpectReport($"Load asset bundle {address} failed: ", reason);
    }

    [Test]
    public void A_small_zip_that_would_unpack_to_a_gigabyte_is_refused()
    {
        // In a zip's central directory, the record of a file starts with "PK\x01\x02" and holds
        // the unpacked length as 4 bytes at offset 24. Only this number is changed, to 1 << 30.
        // The entry itself still holds one byte.
        const int UnpackedLengthAt = 24;
        var zip = Zip([("bomb", "x")]);
        BitConverter.TryWriteBytes(zip.AsSpan(zip.AsSpan().IndexOf("PK\x01\x02"u8) + UnpackedLengthAt), 1 << 30);
        File.WriteAllBytes(At("pack.zip"), zip);

        Assert.That(Load(AddressOf(At("pack.zip")), null), Is.Null);

        ExpectReport("Unpacked it is larger");
    }

    [TestCase("200 OK", true)]
    [TestCase("500 Internal Server Error", false)]
    public void A_pack_fetched_ahead_is_at_hand_without_the_server_and_a_failure_is_no_success(string status, bool comes)
    {
        List<string> heard = [];
        var server = new Server();
        var zip = Zip(PackFiles);
        using (server)
        {
            var download = World.Run(GameUtils.IDownAssetBundle(7, server.Address, Version, index => heard.Add($"pack {index}"), heard.Add));
            server.Answer(status, zip, zip.Length);
            Finish(download);
        }

        Assert.That(heard, Is.EqualTo([comes ? "pack 7" : $"Download Error: {server.Address}"]));
        // The server is gone by now, so the pack can only come from what the first download kept
        // for this address and version.
        if (comes)
            Assert.That(FilesOf(Load(server.Address, Version)), Is.EquivalentTo(PackFiles));
    }

    static string AddressOf(string path) => new Uri(path).AbsoluteUri;

    static IEnumerable<(string, string)>? FilesOf(ContentPack? pack) => pack?.Files.Select(file => (file.Key, Encoding.UTF8.GetString(file.Value)));

    static byte[] Zip((string Name, string Text)[] files)
    {
        var bytes = new MemoryStream();
        // The archive writes its directory when it is disposed, so this block must end before the
        // bytes are taken.
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            foreach (var (name, text) in files)
            {
                // Closed at the end of each round, because an archive that is being created allows
                // just one open entry at a time.
                using var entry = zip.CreateEntry(name).Open();
                entry.Write(Encoding.UTF8.GetBytes(text));
            }
        }
        return bytes.ToArray();
    }

    ContentPack? Load(string address, string? version)
    {
        List<ContentPack?> answers = [];
        Finish(World.Run(GameUtils.LoadAssetBundle(address, version, answers.Add)));
        // Fails unless the loader answered exactly once.
        return answers.Single();
    }

    /// <summary>
    /// The routine moves on only when the world ticks, so waiting without Tick would never end. A
    /// routine still running after Hung.After fails the test.
    /// </summary>
    void Finish(Routine download) => Assert.That(SpinWait.SpinUntil(() =>
    {
        Tick();
        return !download.IsRunning;
    }, Hung.After));

    /// <summary>A web server on this machine that replies only when the test tells it to.</summary>
    sealed class Server : IDisposable
    {
        /// <summary>
        /// Port 0 lets the system choose a free one. The address can therefore be built only after
        /// Start, when the port is known.
        /// </summary>
        readonly TcpListener _listener = new(IPAddress.Loopback, 0);

        public Server()
        {
            _listener.Start();
            Address = $"http://{_listener.LocalEndpoint}/pack.zip";
        }

        public string Address { get; }

        /// <summary>Waits for a client and reads its request.</summary>
        public TcpClient Accept()
        {
            // AcceptTcpClient would block forever if no request came, so the wait is limited here.
            Assert.That(_listener.Server.Poll(Hung.After, SelectMode.SelectRead), "No request came");
            var caller = _listener.AcceptTcpClient();
            // Without leaveOpen the reader would close the connection before it could be answered.
            using var request = new StreamReader(caller.GetStream(), leaveOpen: true);
            // Reads up to the empty line that ends the headers. Closing a socket with unread bytes
            // may reset the connection and lose the answer.
            while (request.ReadLine() is { Length: > 0 }) { }
            return caller;
        }

        /// <summary>
        /// Closes the connection after the body. With a promised length above the body's, the
        /// client sees the answer break off.
        /// </summary>
        public void Answer(string status, byte[] body, int promisedLength)
        {
            using var caller = Accept();
            caller.GetStream().Write([.. Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {promisedLength}\r\n\r\n"), .. body]);
        }

        public void Dispose() => _listener.Dispose();
    }
}
