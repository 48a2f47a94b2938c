"""Mesh simplification with Blender's decimate modifier, the only modelling step that needs Blender."""
import bmesh
import bpy
import numpy as np


def reduced(points, quads, triangles):
    """Return the mesh with about this number of triangles.

    Points are moved by up to 0.02 mm, because edges of equal length would be removed in a different order each time.
    """
    mesh = bpy.data.meshes.new('dense')
    mesh.from_pydata((points + np.random.default_rng(1).uniform(-2e-5, 2e-5, points.shape)).tolist(), [], quads.tolist())
    thing = bpy.data.objects.new('dense', mesh)
    bpy.context.scene.collection.objects.link(thing)
    modifier = thing.modifiers.new('fewer', 'DECIMATE')
    modifier.ratio = min(1, triangles / (len(quads) * 2))
    modifier.use_collapse_triangulate = True
    graph = bpy.context.evaluated_depsgraph_get()
    result = bmesh.new()
    result.from_mesh(thing.evaluated_get(graph).to_mesh())
    bmesh.ops.triangulate(result, faces=[f for f in result.faces if len(f.verts) > 3])
    result.verts.index_update()
    points = np.array([v.co[:] for v in result.verts])
    faces = np.array([[v.index for v in f.verts] for f in result.faces])
    result.free()
    bpy.data.objects.remove(thing)
    bpy.data.meshes.remove(mesh)
    return points, faces
