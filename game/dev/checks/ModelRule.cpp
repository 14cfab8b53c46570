// The rules for every model, by its folder: how many triangles it may have, and which nodes it needs.
#include <set>

#include "engine/assets/Model.h"
#include "engine/content/text/ContentCheck.h"
#include "game/dev/checks/FlickerCheck.h"

namespace {

struct Rule {
    std::string_view Place;  // the beginning of the path; the first match counts
    int MostTriangles;
    std::vector<std::string_view> Nodes;
};
// Order matters, since the search stops at the first match: characters/dog/ must come before
// characters/, or a dog would need hands. weapons/knife has no slash at its end and so also
// matches longer names that begin that way.
const std::vector<Rule> kRules{
    {"characters/soldier/", 5000, {"head", "hand_l", "hand_r", "socket_weapon", "socket_back", "socket_hip"}},
    {"characters/dog/", 2000, {"head", "jaw"}},
    {"characters/", 5000, {"head", "hand_l", "hand_r", "socket_weapon"}},
    {"outfits/", 1200, {"head", "hips"}},
    {"weapons/loud_can/", 500, {"grip_r", "connect"}},
    {"weapons/hot_can/", 500, {"grip_r", "connect"}},
    {"weapons/sour_can/", 500, {"grip_r", "connect"}},
    {"weapons/knife", 500, {"grip_r"}},
    {"weapons/ammo/", 100, {}},
    {"weapons/parcel_post/rocket", 500, {"flame"}},
    {"weapons/mounted_gun", 1500, {"muzzle", "grip_r", "grip_l", "gunner"}},  // with its stand
    {"weapons/", 800, {"muzzle", "grip_r", "grip_l", "eject", "charm", "connect", "magazine"}},
    {"charms/", 300, {"weight"}},
    {"props/", 800, {}},
    {"vehicles/", 5000, {}},
    {"kit/covers/", 1100, {}},
    {"kit/valley/", 12000, {}},  // a whole landscape, drawn on its own
    {"kit/", 6000, {}},
};

// Adds up the mesh of each node, so a mesh that two nodes share counts twice. If a node is called
// whole, only its mesh counts, not those of the parts.
int TrianglesOf(const Model& model) {
    bool canBreak = model.Node("whole");  // its parts replace the whole
    size_t corners = 0;
    for (const ModelNode& node : model.Nodes)
        if (node.Mesh >= 0 && (!canBreak || node.Name == "whole"))
            corners += model.Meshes[size_t(node.Mesh)].Data->Indices.size();
    return int(corners / 3);
}

// The weights of a vertex's joints must add up to 255; rounding may make it one more or less.
bool HasWrongWeights(const MeshData& mesh) {
    return std::any_of(mesh.Vertices.begin(), mesh.Vertices.end(), [](const MeshVertex& vertex) {
        int sum = 0;
        for (uint8_t weight : vertex.Weight) sum += weight;
        // So 254 to 256 pass and 253 does not.
        return std::abs(sum - 255) > 1;
    });
}

void Say(const std::string& path, std::string_view node, const std::string& fault) {
    LogError("{0}.glb: {1}: {2}", path, node, fault);
}

void CheckMeshes(const std::string& path, const Model& model) {
    std::set<std::string> names;
    for (const ModelNode& node : model.Nodes) {
        if (!names.insert(node.Name).second) Say(path, node.Name, "two nodes have this name");
        // Must come before the mesh is looked up: -1 as a size_t would be a huge index.
        if (node.Mesh < 0) continue;
        const ModelMesh& mesh = model.Meshes[size_t(node.Mesh)];
        if (mesh.Data->Indices.empty()) Say(path, node.Name, "its mesh is empty");
        // Weights are tested only in skinned meshes.
        if (mesh.Skinned && HasWrongWeights(*mesh.Data))
            Say(path, node.Name, "the weights of a vertex must add up to 1");
    }
}

void CheckRule(const std::string& path, const Model& model) {
    // The first node gives its name to faults that concern the model as a whole, so the model
    // needs at least one node.
    const std::string& root = model.Nodes[0].Name;
    auto rule = std::find_if(kRules.begin(), kRules.end(),
                             [&](const Rule& one) { return path.starts_with(one.Place); });
    // Without a rule there is no limit or list of nodes to go by, so the check ends here.
    if (rule == kRules.end()) return Say(path, root, "no rule knows models of this folder");
    for (std::string_view name : rule->Nodes)
        if (!model.Node(name)) Say(path, name, "this node is missing");
    // The limit itself is allowed: by the rule for weapons/, 2400 indices make 800 triangles and
    // pass, 2403 make 801 and fail.
    if (int count = TrianglesOf(model); count > rule->MostTriangles)
        Say(path, root,
            Format("{0} triangles; {1} are allowed in {2}", count, rule->MostTriangles, rule->Place));
}

void CheckModel(const std::string& path) {
    auto model = Model::Load(path);
    if (!model) return;  // the log has the reason
    CheckMeshes(path, *model);
    // The lambda captures copies and a mesh reference made with the model, so it needs no local of
    // this function to stay alive. It returns its faults as text instead of logging them.
    ContentRule::Beside([path, root = model->Nodes[0].Name, whole = MeshRef(model, &model->Whole())] {
        std::vector<std::string> faults;
        for (const Flicker& flicker : FindFlicker({{whole, {}, path}}, FlickerBetween::OwnFaces))
            faults.push_back(Format("{0}.glb: {1}: faces in one plane flicker at {2}, {3} m2", path, root,
                                    flicker.At, flicker.Area));
        return faults;
    });
    CheckRule(path, *model);
}
const ContentRule kModels(".glb", CheckModel);

}  // namespace
